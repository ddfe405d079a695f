/*
 * Redraws the whole button from the state of its feature after a press, on an unlock message and
 * on each tick. The only state of its own that it draws from is isNew, which overrides the
 * feature's answer once set.
 */
#include "views/main/FeatureButton.h"

#include "engine/core/Templates.h"
#include "foundation/time/TimeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

COMPONENT(FeatureButton)

void FeatureButton::OnItemInit()
{
    OnClick(_Button,
            [this]
            {
                // A stored false hides the mark even while the feature still calls itself new.
                isNew = false;
                Refresh();
                Features::Instance().Show(_Feature);
            });
    Refresh();
    On(MessageName::UnlockAction, [this] { Refresh(); });
    tick.emplace([this] { Refresh(); });
}

bool FeatureButton::IsCalling() const
{
    const auto& features = Features::Instance();
    return IsOffered() && (features.HasRedDot(_Feature) || features.IsReady(_Feature) || IsNew());
}

void FeatureButton::StayNew()
{
    // This asks whether isNew holds a value, not whether it is true, so a button already pressed
    // is not marked again.
    if (!isNew && Features::Instance().IsNew(_Feature))
        isNew = true;
}

void FeatureButton::Refresh() const
{
    const auto& features = Features::Instance();
    const auto left = features.SecondsLeft(_Feature);
    _Button->SetActive(IsOffered());
    _Glow->SetActive(IsOffered() && features.IsReady(_Feature));
    _New->SetActive(IsNew());
    _RedDot->SetActive(features.HasRedDot(_Feature));
    _Name->Host().SetActive(left <= 0);
    _Time->SetActive(left > 0);
    if (left > 0)
        _TimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(left)));
    _Note->SetText(features.Note(_Feature));
    if (const auto picture = features.Picture(_Feature); !picture.empty())
        _Icon->SetSprite(picture);
}

} // namespace game
