/*
 * Follows the seasonal event through the answers of the game server. QueryEvent asks, Hear takes
 * the answer, and Begin or End carries out the change; a tick each second counts down and asks
 * again once the time is over. The event itself lives in memory, while its id is saved, so that
 * after a restart an answer can be recognised as the same event. Scores go out and ranks come in
 * under that saved id. While the player is on an event map, a change of event only marks the old
 * one as finished, and the switch waits until an answer comes elsewhere.
 */
#include "game/events/EventLeaderboardManager.h"

#include <algorithm>
#include <utility>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/OutsideText.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/collections/MascotManager.h"
#include "game/events/EventDataManager.h"
#include "game/features/Features.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "net/Client.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

constexpr int secondsBetweenQueries = 10; // while a late server says that an event is still on
constexpr int lastRank = 999'999;         // that is shown

bool IsOnEventMap()
{
    return IsEventSceneId(LiveGame::Instance().CurrentSceneId());
}

std::string KnownId()
{
    return CommonDataHandle::Instance().EventId.Get();
}

bool IsPlayable(const std::optional<EventPojo>& event)
{
    // An event on a map that this program does not know counts as none.
    return event && !OutsideText::Id(event->event_id).empty() && IsEventSceneId(static_cast<SceneId>(event->theme_id));
}

bool IsKnown(const std::optional<EventPojo>& event)
{
    return IsPlayable(event) && event->event_id == KnownId();
}

// Whoever helped at the last event can work elsewhere.
void FreeMascots()
{
    auto& mascots = MascotManager::Instance();
    for (const auto& town : TownsOf(TownKind::Festival))
    {
        if (const auto* mascot = mascots.EquippedMascotModel(town.Id))
            mascots.UnequipMascot(mascot->Id);
    }
}

} // namespace

void EventLeaderboardManager::QueryEvent()
{
    const auto hear = [](const std::optional<NetworkEventOutputModel>& feed)
    {
        if (feed)
            Instance().Hear(*feed);
    };
    if (Features::Instance().IsOpen(Feature::Event))
        Client::RequestEvent(KnownId(), hear);
}

// The prize comes first, because a finished event is recognised by the saved id, which Begin
// replaces and an answer without an event clears.
void EventLeaderboardManager::Hear(const NetworkEventOutputModel& feed)
{
    // The result may never be told again.
    if (feed.my_rank && IsKnown(feed.finished_event))
        PromisePrize(static_cast<SceneId>(feed.finished_event->theme_id), std::clamp(feed.my_rank->Rank, 0, lastRank));
    const auto next = IsPlayable(feed.current_event) ? feed.current_event : std::nullopt;
    // Also true when there is no event at all, since nothing is then known.
    const bool isNew = !IsKnown(next);
    // The old event stays in place here, so Begin, which forgets the managers of the event maps,
    // does not run while the player is on one of them.
    if (isNew && IsOnEventMap())
        return End();

    // The new event must be in place before Begin, whose reset asks GetEventId for the map of the
    // new goals.
    const bool isFirst = !std::exchange(event, next);
    if (isNew && next)
        Begin(*next);
    else if (!next)
        CommonDataHandle::Instance().EventId.Set("");
    // Read from the save of the map, because PostUserScore works only while the player is there.
    // PostScore sends nothing unless the event is on.
    if (isFirst) // the program may have died on the event's map
        PostScore(SceneDataHandle::Of(GetEventId()).TotalCash.Get());
    MessageManager::Instance().SendMessage(MessageName::EventStateChange);
    if (next)
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EventStart);
}

// The main screen leads the player home from the event's map, which still belongs to it, and asks again there.
void EventLeaderboardManager::End()
{
    // Only the status changes. GetEventId goes on naming the map that the player still stands on.
    if (event)
        event->status = EventStatus::Finished;
    MessageManager::Instance().SendMessage(MessageName::EventStateChange);
}

// The event maps are new, so is the choice of businesses, and the former cash buys nothing any more; unless an answer
// had only failed to name the event.
void EventLeaderboardManager::Begin(const EventPojo& next) const
{
    Managers().ForgetEventMaps(); // they still save for the last event
    auto& saved = CommonDataHandle::Instance();
    saved.EventId.Set(next.event_id);
    // EventId is emptied by an answer without an event, but LastEventId is not. After the answers
    // A, none and A, the second A begins again, yet stops here and keeps businesses, goals and
    // cash.
    if (saved.LastEventId.Get() == next.event_id)
        return;
    saved.LastEventId.Set(next.event_id);
    saved.ShowBottomEventAnim.Set(true);
    saved.EnteredEvent.Set(false);
    EventDataManager::Instance().ResetData();
    PromisedRewards::Instance().ForgetEventMoney();
    FreeMascots();
}

SceneId EventLeaderboardManager::GetEventId() const
{
    return event ? static_cast<SceneId>(event->theme_id) : SceneId::Event1;
}

std::string_view EventLeaderboardManager::GetEventNameKey() const
{
    switch (GetEventId())
    {
    case SceneId::Event2:
        return LocalizeKeyConst::COUNTRY_JP;
    case SceneId::Event3:
        return LocalizeKeyConst::COUNTRY_TA;
    default:
        return LocalizeKeyConst::COUNTRY_US;
    }
}

std::int64_t EventLeaderboardManager::CountDown() const
{
    if (!event)
        return 0;
    // A waiting event counts down to its start, any other to its finish. A moment that has passed
    // gives 0, never less.
    const auto end = event->status == EventStatus::Waiting ? event->start_time : event->finish_time;
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    return end > now ? end - now : 0;
}

bool EventLeaderboardManager::HasJustEnded() const
{
    // With a finish at 100,000 it holds up to 114,999 and no longer at 115,000. The status must
    // say finished as well, which takes an answer of the server or End.
    constexpr int justNow = 15'000; // milliseconds
    return Is(EventStatus::Finished) && TimeManager::CurrentUtcMilliSeconds() - justNow < event->finish_time;
}

bool EventLeaderboardManager::ShowBottomEventAnim() const
{
    return (OnGoing() || Features::Instance().IsNew(Feature::Event)) &&
           CommonDataHandle::Instance().ShowBottomEventAnim.Get();
}

void EventLeaderboardManager::UpdateTime()
{
    if (!event)
        return;
    MessageManager::Instance().SendMessage(MessageName::EventTimeChange);
    constexpr int lastMoments = 3000; // milliseconds
    const auto left = CountDown();
    // Runs at each tick of the last three seconds, so the latest of several posts holds nearly the
    // final cash. Away from the event's map it does nothing.
    if (left > 0 && left <= lastMoments)
        PostUserScore(); // or the last minutes would not count
    // The clock alone does not turn a waiting event into one that is on. At 0 the server is asked,
    // and its answer brings the new status.
    if (left > 0 || TimeManager::CurrentUtcSeconds() < nextQuery)
        return;
    // Set before asking, so that a lost answer or an unchanged one leads to another question ten
    // seconds later, not at each tick.
    nextQuery = TimeManager::CurrentUtcSeconds() + secondsBetweenQueries;
    if (IsOnEventMap())
        End();
    else
        QueryEvent();
}

void EventLeaderboardManager::PostUserScore() const
{
    // The current CurrencyManager counts the cash of the map being played, which is a score only
    // on the event's map.
    if (IsOnEventMap())
        PostScore(Managers().CurrencyManager().TotalCash());
}

void EventLeaderboardManager::PostScore(const BigNumber& earned) const
{
    if (Features::Instance().IsOpen(Feature::Event) && OnGoing())
        Client::PostEventScore(earned, KnownId());
}

void EventLeaderboardManager::RequestRank()
{
    constexpr int rows = 50;
    const auto hear = [](const std::optional<NetworkUserLeaderboard>& reply)
    {
        if (!reply)
            return;
        // A reply without a list leaves the former board standing, but the refresh is still
        // announced. No reply at all announces nothing.
        if (reply->score_rank_list)
            Instance().board = {*reply->score_rank_list, reply->my_score_rank};
        MessageManager::Instance().SendMessage(MessageName::LeaderboardRefresh);
    };
    if (Features::Instance().IsOpen(Feature::Rank) && !KnownId().empty())
        Client::RequestEventRank(rows, hear);
}

const RewardModel* EventLeaderboardManager::RewardOf(SceneId map, int rank)
{
    if (!IsEventSceneId(map))
        return nullptr;
    // Both ends of a range belong to it: with 4 to 10, place 10 still earns that reward. A place
    // outside all ranges gives null.
    const auto& rows = CsvConfigManager::Instance().EventRankRewardModelList(map);
    const auto row = std::ranges::find_if(rows, [rank](const auto& range)
                                          { return range.MinRank <= rank && rank <= range.MaxRank; });
    return row == rows.end() ? nullptr : &row->RewardModel();
}

// Once for each event, however often its result is told. On the event's map the player hears of it at home.
void EventLeaderboardManager::PromisePrize(SceneId map, int rank)
{
    auto& isPromised = SceneDataHandle::Of(map).PromisedPrize;
    if (isPromised.Get())
        return;
    // Marked before the promise is made, as the same result may come with later answers too.
    isPromised.Set(true);
    const auto* reward = RewardOf(map, rank);
    // A place that earns nothing is promised as an empty list, so that its rank still reaches the
    // window.
    const auto rewards = reward ? std::vector{*reward} : std::vector<RewardModel>();
    auto& promises = PromisedRewards::Instance();
    if (IsOnEventMap())
        promises.Keep(rewards, RewardPlace::RankReward, WindowID::RankRewardView, rank);
    else
        promises.Promise(rewards, RewardPlace::RankReward, WindowID::RankRewardView, rank);
}

} // namespace game
