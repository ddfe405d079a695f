// The button of a feature on the main screen: it is there while the feature offers something, leads to its window, and
// shows its signs and its countdown. The template names the feature; the rest is in the table of
// game/features/Features.h.
#pragma once

#include <optional>

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/time/TimeManager.h"
#include "game/features/Features.h"
#include "ui/ItemBase.h"

namespace game
{

class FeatureButton final : public ItemBase
{
public:
    bool IsOffered() const { return Features::Instance().IsOffered(_Feature); }
    bool IsCalling() const; // something waits there, or it is new
    void StayNew();         // until it is pressed, also when more has opened since

private:
    Feature _Feature{};
    engine::Ref<engine::Node> _Button, _Glow, _New, _RedDot, _Time;
    engine::Ref<engine::Sprite> _Icon;
    engine::Ref<engine::Label> _Note;             // on the picture
    engine::Ref<engine::Label> _Name, _TimeLabel; // the time takes the place of the name
    FIELDS(_Feature, _Button, _Glow, _New, _RedDot, _Time, _Icon, _Note, _Name, _TimeLabel)

    void OnItemInit() override;
    void Refresh() const;
    bool IsNew() const { return isNew.value_or(Features::Instance().IsNew(_Feature)); }

    std::optional<bool> isNew; // unset: as long as nothing else has opened
    std::optional<EverySecond> tick;
};

} // namespace game
