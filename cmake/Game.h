// What most of the game's sources read.
#pragma once

#include "Common.h"
#include "config/ConfigTable.h"
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CustomPrefsController.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/OnClick.h"
#include "ui/SoundManager.h"
#include "ui/windows/WindowBase.h"

// The fields that most templates have, worked out here.
inline void UseFields(engine::Fields& fields)
{
    engine::Ref<engine::Node> node;
    engine::Ref<engine::Label> label;
    engine::Ref<engine::Sprite> sprite;
    std::vector<engine::Ref<engine::Node>> nodes;
    fields.All("node, label, sprite, nodes", node, label, sprite, nodes);
}
