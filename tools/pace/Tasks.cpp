/*
 * Claims rewards by driving the game's own managers, as a person's taps would. The constructor
 * logs in, BeginVisit asks for the day's state, and Take then collects what is on offer. Take ends
 * by emptying PromisedRewards and booking the currency grants, after everything that may add to
 * them.
 */
#include "pace/Tasks.h"

#include "engine/services/Http.h"
#include "foundation/time/GameDay.h"
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "game/vip/MembershipManager.h"
#include "net/Client.h"
#include "server/GameServer.h"

namespace game
{

namespace
{

DailyTaskController& OfToday()
{
    return DailyTaskManager::Instance().DailyTaskController();
}

void TakeTiers(ActivityBaseController& activity)
{
    // Each tier is asked for, reached or not; there is no check here.
    for (std::size_t tier = 0; tier < activity.Tiers().size(); ++tier)
        activity.GetActivityReward(tier);
}

// Of the map and of its kitchen, one after the other.
void TakeChains()
{
    auto& managers = Managers();
    managers.TaskManager().TaskController().CompleteTask();
    if (managers.HasKitchen())
        managers.FoodDataManager().GetKitchenFoodReward();
}

} // namespace

// On the main map doneDay is 0. From another map it is the current day, so Take finishes no daily
// task until Today changes.
Tasks::Tasks(SceneId map) : doneDay(map == SceneId::Main ? 0 : GameDay::Instance().Today())
{
    GameServer::StandIn();
    Client::LoginServer([] {}, [] {});
    engine::Http::Instance().Update();
}

void Tasks::BeginVisit()
{
    DailyBonusManager::Instance().RequestDaily();
    OfToday().RequestWeekDay();
    MembershipManager::Instance().Join();
    MembershipManager::Instance().VIPCheckInState();
    engine::Http::Instance().Update();
}

void Tasks::Take()
{
    TakeChains();
    if (doneDay != GameDay::Instance().Today())
    {
        for (const auto& id : OfToday().GetSortDailyTaskIds())
            OfToday().FinishTask(id);
    }
    // Only finishing tasks depends on doneDay; the tiers are asked for on that day too.
    TakeTiers(OfToday().DailyActivityController());
    TakeTiers(OfToday().WeeklyActivityController());
    if (DailyBonusManager::Instance().ShowGlowEffect())
        DailyBonusManager::Instance().CheckInDaily(true);
    if (Features::Instance().IsOpen(Feature::MemberShip) && MembershipManager::Instance().CanGetReward())
        MembershipManager::Instance().VIPCheckIn();
    engine::Http::Instance().Update();

    // The list shrinks while it is worked on, so its front is looked up anew each time. The loop
    // ends only because Take removes the entry.
    while (!PromisedRewards::Instance().All().empty())
        PromisedRewards::Instance().Take(PromisedRewards::Instance().All().front().Id);
    CurrencyGrants::Instance().BookAll();
}

} // namespace game
