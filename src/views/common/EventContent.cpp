// How long the event that is on still lasts.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "foundation/time/TimeUtil.h"
#include "game/events/EventLeaderboardManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Runs no clock of its own: the label is drawn once on setup and then whenever one of the two
// event messages arrives, each time from a fresh CountDown().
class EventContent final : public ItemBase
{
    engine::Ref<engine::Label> _FinishTimeLabel;
    FIELDS(_FinishTimeLabel)

    void OnItemInit() override
    {
        Refresh();
        On({MessageName::EventStateChange, MessageName::EventTimeChange}, [this] { Refresh(); });
    }

    void Refresh() const
    {
        const auto left = EventLeaderboardManager::Instance().CountDown();
        _FinishTimeLabel->SetText(TimeUtil::GetTimeHourString(static_cast<double>(left)));
    }
};
COMPONENT(EventContent)

} // namespace

} // namespace game
