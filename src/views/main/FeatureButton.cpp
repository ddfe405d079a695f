#include "views/main/FeatureButton.h"

#include "engine/core/Templates.h"
#include "foundation/TimeUtil.h"

namespace game
{

COMPONENT(FeatureButton)

void FeatureButton::OnItemInit()
{
    OnClick(_Button, [this] { Features::Instance().Show(_Feature); });
    Refresh();
    On(MessageName::UnlockAction, [this] { Refresh(); });
    tick.emplace([this] { Refresh(); });
}

void FeatureButton::Refresh() const
{
    const auto left = Features::Instance().SecondsLeft(_Feature);
    _Button->SetActive(IsOffered());
    _RedDot->SetActive(HasRedDot());
    _Name->Host().SetActive(left == 0);
    _TimeLabel->Host().SetActive(left > 0);
    if (left > 0)
        _TimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(left)));
}

} // namespace game
