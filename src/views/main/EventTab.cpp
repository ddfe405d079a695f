// The button of the seasonal event. While one is on, it is in festive dress and tells how long that lasts.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "foundation/time/TimeUtil.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "views/main/BottomTab.h"

namespace game
{

namespace
{

class EventTab final : public ItemBase
{
    engine::Ref<BottomTab> _Tab;
    engine::Ref<engine::Label> _NameLabel;
    engine::Ref<engine::Node> _Party;
    FIELDS(_Tab, _NameLabel, _Party)

    void OnItemInit() override
    {
        Refresh();
        On({MessageName::EventStateChange, MessageName::EventTimeChange}, [this] { Refresh(); });
    }

    void Refresh() const
    {
        const auto& event = EventLeaderboardManager::Instance();
        const bool isOn = Features::Instance().IsOpen(Feature::Event) && event.OnGoing();
        _Tab->SetPlate(isOn ? "event" : "func");
        _Party->SetActive(isOn);
        if (isOn)
            _NameLabel->SetText(TimeUtil::GetTimeHourString(static_cast<double>(event.CountDown())));
        else
            LocalizationUtil::SetLocalize(*_NameLabel, "Bottom/Event");
    }
};
COMPONENT(EventTab)

} // namespace

} // namespace game
