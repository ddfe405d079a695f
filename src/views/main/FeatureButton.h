// The button of a feature on the main screen: it is there while the feature offers something, leads to its window, and
// shows its dot and its countdown. The template names the feature; the rest is in the table of
// game/features/Features.h.
#pragma once

#include <optional>

#include "engine/widgets/Label.h"
#include "foundation/TimeManager.h"
#include "game/features/Features.h"
#include "ui/Item.h"

namespace game
{

class FeatureButton final : public Item
{
public:
    bool IsOffered() const { return Features::Instance().IsOffered(_Feature); }
    bool HasRedDot() const { return IsOffered() && Features::Instance().HasRedDot(_Feature); }

private:
    Feature _Feature{};
    engine::Ref<engine::Node> _Button, _RedDot;
    engine::Ref<engine::Label> _Name, _TimeLabel; // the time takes the place of the name
    FIELDS(_Feature, _Button, _RedDot, _Name, _TimeLabel)

    void OnItemInit() override;
    void Refresh() const;

    std::optional<EverySecond> tick;
};

} // namespace game
