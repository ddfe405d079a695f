/*
 * Describes the tutorials as tables: which trigger starts each one, when it may begin, what the
 * player gets at the start, and which trigger moves which step on. Building the tables changes
 * nothing in the game, since the lambdas look up the managers when they are called. Several
 * tutorials of the first hour finish by sending the trigger that starts the next, so a trigger
 * changed on one side only breaks the chain. Money is topped up along the way, so that a lesson
 * does not stall at a price. StartTutorials registers the named step logics and then hands over
 * the whole list.
 */
#include "game/guide/Tutorials.h"

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "engine/core/World.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/collections/DirectorController.h"
#include "game/features/Features.h"
#include "game/guide/LessonGifts.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "guide/GuideLogicManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/GameUtility.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

using enum GuideTrigger;
using enum GuideMove;

// BiDataManager takes plain numbers where Place takes a BusinessType, so the first two floors are
// needed in both forms.
constexpr int firstBusiness = 1;
constexpr int secondBusiness = 2;

bool IsOn(SceneId map)
{
    return LiveGame::Instance().CurrentSceneId() == map;
}

bool BuildingIsSeen()
{
    // Only the kitchen is asked about; a window that lies over the building makes no difference
    // here.
    return !KitchenViewUtil::KitchenShown();
}

// Whoever has less than a price gets all of it, so that some money is left.
void PayFor(CurrencyType currency, const BigNumber& price)
{
    auto& accounts = Managers().CurrencyManager();
    // With a price of 100, a purse of 40 becomes 140 and still holds 40 after the purchase, while
    // a purse of 150 gets nothing.
    if (!accounts.CurrencyEnough(currency, price))
        accounts.CurrencyChange(currency, price, true);
}

void PayForLevel(BusinessType type)
{
    // Without a next step there is no price, and nothing is given.
    if (const auto step = Managers().Place(type).NextStep(PlusLevelState::One))
        PayFor(CurrencyType::Cash, step->CostNumber);
}

// So that nobody waits in front of a price, or of that of many levels at once.
GuideLogic OfferLevel(BusinessType type)
{
    // The type is captured by value, because the logic is called long after this function has
    // returned. The two halves belong together: what the start of the step holds at one level, its
    // end has to let go again.
    return {.BeforeStepStart =
                [type]
            {
                // PayForLevel covers a single level, so the button must not ask for more than that
                // while the step is shown.
                Managers().PlusLevelManager().HoldAtOne(true);
                PayForLevel(type);
            },
            .AfterStepEnd = [] { Managers().PlusLevelManager().HoldAtOne(false); }};
}

// Above all pop-ups, by as much as they could ever lie over it.
void RaiseGuide()
{
    const auto* guide = WindowControlUtil::GetWindowObject(WindowID::GuideView);
    const auto* popUps = engine::World::Instance().Find("UIPopUpWindowRoot");
    // If the highest pop-up lies at 40, the guide gets 41 as its lowest order. When either of the
    // two isn't there, the order stays as it is.
    if (guide && popUps)
        GameUtility::SetTargetMinPanelSortedOrder(*guide, GameUtility::GetMaxTargetSortOrder(*popUps) + 1);
}

void AddGuideLogics()
{
    // The strings are the keys under which the logics are found, so a name can't be changed here
    // alone.
    auto& logics = GuideLogicManager::Instance();
    logics.Add("OfferFloor1", OfferLevel(BusinessType::Bi_1));
    logics.Add("OfferFloor2", OfferLevel(BusinessType::Bi_2));
    logics.Add("OfferHall", OfferLevel(BusinessType::Hall));
    logics.Add("OfferElevator", OfferLevel(BusinessType::Elevator));
    logics.Add("UpdateGuideSortOrder", {.BeforeStepStart = RaiseGuide});
}

std::function<void()> Send(GuideTrigger trigger)
{
    // The trigger goes out when the returned function is called, not here. That lets a table name
    // what follows while it is still being built.
    return [trigger] { GuideEventListener::Instance().SendTrigger(trigger); };
}

// The building stands still while a step is shown, so that the guests wait for the player to read. After a restart
// there are no guests yet, so it begins anew, when they have come.
Tutorial CustomerAction()
{
    // Both steps work alike: the tap of the player only hides the guide, and the progress of the
    // guest moves the lesson on. Entering the elevator ends the arrival, and paying ends the ride
    // and with it the tutorial. It can't begin with an empty hall, since there would be no guest
    // to introduce.
    constexpr std::string_view arrival = "Introduce_Customer_1", ride = "Click_CustomerProcess_1";
    return {
        .Group = GuideGroup::CustomerAction,
        .Start = CustomerActionStart,
        .Resumes = false,
        .Event = "customer_coming",
        .CanEnter = []
        { return BuildingIsSeen() && Managers().CustomerManager().CurCustomerNum(BusinessType::Hall) > 0; },
        .Reactions = {{OnClickGuideIntroduce, arrival, Hide},
                      {CustomerEnterElevator, arrival, Next, "customer_into_elevator"},
                      {OnClickGuideMeshCollider, ride, Hide},
                      {.Trigger = CustomerInPaying, .Step = ride, .Move = Finish, .After = Send(ToUpgradeBusiness)}}};
}

Tutorial BusinessUpgrade()
{
    // The cash comes on top of whatever the player has, unlike with PayFor: a purse of 12 becomes
    // 42. Each of the three upgrades is followed by a step that is only read or tapped. The finish
    // sends no trigger, so GetTaskReward does not follow from this table by itself.
    return {.Group = GuideGroup::BusinessUpgrade,
            .Start = ToUpgradeBusiness,
            .CanEnter = [] { return BuildingIsSeen() && Managers().BiDataManager().BiUnlocked(firstBusiness); },
            .Enter = []
            { Managers().CurrencyManager().CurrencyChange(CurrencyType::Cash, BigNumber(firstLevelsCash), true); },
            .Reactions = {{ClickUpgradeBusiness, "Click_1", Next, "click_upgrade_restaurant"},
                          {OnClickGuideMeshCollider, "Click_Introduce_1", Next, "introduce_lobby"},
                          {ClickUpgradeHall, "Click_2", Next, "click_upgrade_lobby"},
                          {OnClickGuideMeshCollider, "Click_Introduce_2", Next, "introduce_elevator"},
                          {ClickUpgradeElevator, "Click_3", Next, "click_upgrade_elevator"},
                          {OnClickGuideIntroduce, "Introduce_u_3", Finish, "introduce_task_reward"}}};
}

Tutorial GetTaskReward()
{
    // It needs a reward that can be taken, or its taps would have nothing to claim. The tap on the
    // main screen only moves on; the claim in the reward window finishes and starts the kitchen
    // lesson.
    return {.Group = GuideGroup::GetTaskReward,
            .Start = ToGetTaskReward,
            .Event = "taskrewrad_introduce",
            .CanEnter = [] { return BuildingIsSeen() && Managers().TaskManager().TaskController().IsCanGetReward(); },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_t_1", Next, "ordinary_dialogue_3"},
                          {ClickGetTaskRewardInMain, {}, Next, "click_task_reward"},
                          {.Trigger = ClickGetTaskRewardInRewardView,
                           .Step = {},
                           .Move = Finish,
                           .Event = "click_get_task_reward",
                           .After = Send(KitchenFoodBegin)}},
            .DecisiveStep = "Click_1"};
}

// It needs two equal foods, whatever the player has done with those that were there.
Tutorial KitchenFood()
{
    // The same question decides whether a purchase ends the buying step and, under Needs, stands
    // for that step being done.
    const auto canMerge = [] { return Managers().FoodDataManager().CheckCanMerge().has_value(); };
    // The price is looked up at each call, because it belongs to the food that can be bought at
    // that moment.
    const auto payForFood = []
    { PayFor(CurrencyType::Coin, Managers().FoodDataManager().BuyFoodConfigModel().BuyPrice); };
    // Click_2 has two reactions to a purchase. With a pair on the table the lesson moves on;
    // otherwise it stays, and the next food is paid for, until there are two equal ones. It can
    // also end in two ways, by closing the guide at Drag_1 or by leaving the kitchen, and both
    // must send ToUnlockBusiness, or the chain would stop at one of them.
    return {.Group = GuideGroup::KitchenFood,
            .Start = KitchenFoodBegin,
            .Resumes = false,
            .CanEnter = [] { return Managers().HasKitchen(); },
            .Enter =
                []
            {
                // This is a top-up and not a plain gift: a purse of 60 becomes 160, and one of 130
                // stays as it is.
                PayFor(CurrencyType::Coin, BigNumber(firstFoodCoins));
                MessageManager::Instance().SendMessage(MessageName::ShowKitchenFoodGuide);
            },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_1", Next},
                          {OnClickGuideIntroduce, "Introduce_2", Next, "introduce_new_food"},
                          {EnterKitchen, "Click_1", Next, "click_kitchen"},
                          {BuyFoodInKitchen, "Click_2", Next, "click_buy_food", canMerge},
                          {.Trigger = BuyFoodInKitchen, .Step = "Click_2", .Move = Stay, .Before = payForFood},
                          {MergeFoodAndUnlock, {}, Next, "click_merge_food"},
                          {CloseUnlockFoodView, {}, Next},
                          {.Trigger = CloseGuide,
                           .Step = "Drag_1",
                           .Move = Finish,
                           .Event = "click_close_kitchen",
                           .After = Send(ToUnlockBusiness)},
                          {.Trigger = ExitKitchen,
                           .Step = {},
                           .Move = Finish,
                           .Event = "click_close_kitchen",
                           .After = Send(ToUnlockBusiness)}},
            .Needs = {{"Click_1", KitchenViewUtil::KitchenShown}, {"Click_2", canMerge}},
            .DecisiveStep = "Drag_1"};
}

Tutorial UnlockBusinessGuide()
{
    // The tap on the button only hides the guide; the tutorial finishes when the business has
    // really opened. IsKnown asks the main map by name, so its answer does not depend on the map
    // in play.
    return {.Group = GuideGroup::Unlockbusiness,
            .Start = ToUnlockBusiness,
            .CanEnter =
                []
            {
                // The food of the second business must be known already, since a floor can't be
                // opened without it. A floor that is open leaves nothing to teach.
                return Managers().HasKitchen() && BuildingIsSeen() &&
                       !Managers().BiDataManager().BiUnlocked(secondBusiness) &&
                       Managers().FoodDataManager().BiFoodUnlock(std::to_string(secondBusiness));
            },
            .Enter = []
            { PayFor(CurrencyType::Cash, Managers().BiDataManager().GetBiUnlockNeedCurrency(secondBusiness)); },
            .Reactions = {{ClickUnlockBusinessBtn, {}, Hide, "click_open_new_business"},
                          {.Trigger = UnlockBusiness,
                           .Step = {},
                           .Move = Finish,
                           .Event = "ordinary_dialogue_4.1",
                           .After = Send(ToUpgradeBusiness2)}},
            .IsKnown = [] { return Managers().BiDataManager(SceneId::Main).BiUnlocked(secondBusiness); }};
}

// A button that is held buys on and on, so each of these levels is paid as it comes.
Tutorial BusinessUpgrade2()
{
    // Level 5 is the goal. From level 1 the upgrades to 2, 3 and 4 each pay for the next one, and
    // the one that reaches 5 finishes.
    const auto isRaised = [] { return Managers().BiDataManager(SceneId::Main).GetBiLevel(secondBusiness) >= 5; };
    // This pays on the map in play, while isRaised reads the main map. CanEnter asks for the main
    // map, so that both mean the same floor.
    const auto payForNext = [] { PayForLevel(BusinessType::Bi_2); };
    // The reaction with the condition stands before the one without, as both answer the same
    // trigger. Enter only brings the floor into view and pays nothing.
    return {
        .Group = GuideGroup::BusinessUpgrade2,
        .Start = ToUpgradeBusiness2,
        .CanEnter = []
        { return BuildingIsSeen() && IsOn(SceneId::Main) && Managers().BiDataManager().BiUnlocked(secondBusiness); },
        .Enter = []
        { MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter, BusinessType::Bi_2); },
        .Reactions = {{.Trigger = ClickUpgradeBusiness,
                       .Step = {},
                       .Move = Finish,
                       .If = isRaised,
                       .After = Send(SpeedUpGuideStart)},
                      {.Trigger = ClickUpgradeBusiness, .Step = {}, .Move = Stay, .Before = payForNext}},
        .IsKnown = isRaised};
}

Tutorial SpeedUpOpen()
{
    // The boost is added before the step moves on, and SpeedUpGuideEnd is sent after it.
    // BusinessUpgrade2 sends the start, but the feature must be open as well. Only closing the
    // window at Click_3 finishes.
    return {.Group = GuideGroup::SpeedUpOpen,
            .Start = SpeedUpGuideStart,
            .Resumes = false, // its window has to be opened again
            .Event = "unlock_speedup",
            .CanEnter = [] { return BuildingIsSeen() && Features::Instance().IsOpen(Feature::SpeedUp); },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_speed_1", Next},
                          {ClickMainSpeedUpBtn, "Click_1", Next},
                          {.Trigger = ClickSpeedUpGuideBtn,
                           .Step = {},
                           .Move = Next,
                           .Before = [] { Managers().SpeedUpManager().AddSpeedUpTime(false); },
                           .After = [] { MessageManager::Instance().SendMessage(MessageName::SpeedUpGuideEnd); }},
                          {ClickSpeedUpCloseBtn, "Click_3", Finish}},
            .DecisiveStep = "Click_2"};
}

Tutorial OpenBoxGuide()
{
    // The reactions are told apart by trigger and step, and their order is not that of play:
    // Introduce_2 finishes, though shop, box and closing are listed after it. The guide's own
    // reward is given before Click_2 moves on.
    return {.Group = GuideGroup::OpenBoxGuide,
            .Start = OpenBoxBegin,
            .Resumes = false,
            .Event = "open_box",
            .CanEnter =
                []
            {
                // Without a free box left, the player would be led to a button that gives nothing.
                return BuildingIsSeen() && Features::Instance().IsOpen(Feature::Collection) &&
                       FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::DeBox);
            },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_1", Next, "ordinary_dialogue_6"},
                          {OnClickGuideIntroduce, "Introduce_2", Finish, "introduce_upgrade_manager"},
                          {ClickShopBtn, "Click_1", Next, "click_store"},
                          {.Trigger = ClickFreeDirectorBoxBtn,
                           .Step = "Click_2",
                           .Move = Next,
                           .Event = "click_get_manager_box",
                           .Before = ShopBoxRewardUtil::GetShopBoxGuideReward},
                          {CloseOpenBoxView, {}, Next, "click_open_manager_box"}},
            .DecisiveStep = "Click_2",
            .IsKnown = [] { return FreeTimesManager::Instance().TodayUseTimes(FreeTimesType::DeBox) > 0; }};
}

// The gift pays for the first promotion, unless the player can pay for it already. It comes once: whoever has not taken
// it before a restart is offered it again by itself.
Tutorial DirectorGuide()
{
    // Asks for cards and diamonds together, as a promotion takes both.
    const auto canPromote = [] { return Managers().MainDirector().CardAndDiamondEnough(BusinessType::Bi_1); };
    // That the group has started stands for the gift having been shown, as no separate mark is
    // kept for it here.
    const auto hasGift = [] { return GuideManager::Instance().GuideGroupStarted(GuideGroup::DirectorGuide); };
    // Introduce_1 comes last in play, although it is listed first: it finishes, after the gift,
    // the album and the promotion. The lambdas are captured by copy, because the locals end with
    // this function.
    return {.Group = GuideGroup::DirectorGuide,
            .Start = DirectorGuideStart,
            .Resumes = false,
            .Page = WindowID::ShopView, // where the first box was opened
            .CanEnter =
                [=]
            {
                // Without the gift so far, the player may enter in any case. With it, only if the
                // promotion can be paid: a second gift would not come, and the upgrade step could
                // not be done.
                return BuildingIsSeen() && IsOn(SceneId::Main) && Features::Instance().IsOpen(Feature::Collection) &&
                       (!hasGift() || canPromote());
            },
            .Enter =
                [canPromote]
            {
                // Whoever can pay already sees no reward window, and no show_reward event is
                // logged.
                if (canPromote())
                    return;
                const auto& gift = CsvConfigManager::Instance().CommonConfig().GiftConfig.DirectorGuide;
                RewardViewUtil::ShowDirectorRewardView(RewardInfoUtil::GetRewardModelList(gift), RewardPlace::Guide);
                EventLogger::Instance().LogGuideEvent("show_reward");
            },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_1", Finish, "ordinary_dialogue_7"},
                          {ClickGetGuideReward, "Click_1", Next, "click_get_reward"}, // it may outlast a restart
                          {ClickCollectionButton, {}, Next, "click_manager"},
                          {ClickUpgradeBtnInCollection, {}, Next, "click_upgrade_manager"},
                          {ClickUpgradeBtnInCoUpgradeView, {}, Next, "upgrade_manager"}},
            .Needs = {{"Click_1", canPromote}},
            .DecisiveStep = "Introduce_1",
            .IsKnown = [] { return Managers().MainDirector().GetCollectionSaveModel(BusinessType::Bi_1).Level > 1; }};
}

Tutorial EventOpen()
{
    // The step Click_1 waits for the event window to be shown, not for the tap that opens it. The
    // last sentence is spoken after that.
    return {.Group = GuideGroup::EventOpen,
            .Start = EventStart,
            .Resumes = false,
            .CanEnter =
                []
            {
                // Someone who is on an event map, or has entered an event before, no longer needs
                // to be shown the way.
                return BuildingIsSeen() && Features::Instance().IsOpen(Feature::Event) &&
                       !IsEventSceneId(LiveGame::Instance().CurrentSceneId()) &&
                       !CommonDataHandle::Instance().EnteredEvent.Get(); // the tab would lead straight there
            },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_1", Next},
                          {OnClickGuideIntroduce, "Introduce_2", Next},
                          {ShowEventView, "Click_1", Next},
                          {OnClickGuideIntroduce, "Introduce_3", Finish}}};
}

// They follow each other in this order.
std::vector<Tutorial> FirstHour()
{
    std::vector tutorials{CustomerAction(),      BusinessUpgrade(),  GetTaskReward(), KitchenFood(),
                          UnlockBusinessGuide(), BusinessUpgrade2(), SpeedUpOpen(),   OpenBoxGuide(),
                          DirectorGuide(),       EventOpen()};
    // Marked here in one place, so that a tutorial added to the list above can't miss the mark.
    for (auto& tutorial : tutorials)
        tutorial.IsOfFirstHour = true;
    return tutorials;
}

// The guest wants the food that is taught. After a pause that may be another guest.
Tutorial OrderGuide()
{
    // Called at the start and again before the order button moves on, so that the guest on show
    // still asks for the right food.
    const auto wantFood = [] { Managers().OrderManager().CheckGuideOrder(); };
    // The list counts as closed when its window isn't shown, which is also how a restart leaves
    // it.
    const auto isListClosed = [] { return !WindowControlUtil::HasShowWindow(WindowID::OrderView); };
    // The purchase at Click_3 first adds the food that the guide has planned, so that the drag
    // after it has something to deliver. Closing the list is a step of its own, since the food is
    // bought in the kitchen behind it.
    return {.Group = GuideGroup::OrderGuide,
            .Start = OrderBegin,
            .CanEnter =
                []
            {
                // Unlike most lessons of the first hour, this one starts inside the kitchen, and
                // only while a guest is ordering.
                return KitchenViewUtil::KitchenShown() && Features::Instance().IsOpen(Feature::Order) &&
                       Managers().OrderManager().InOrdering();
            },
            .Enter =
                [wantFood]
            {
                // One food is covered, as the lesson has the player buy one.
                PayFor(CurrencyType::Coin, Managers().FoodDataManager().BuyFoodConfigModel().BuyPrice);
                wantFood();
            },
            .Reactions = {{OnClickGuideIntroduce, "Introduce_1", Next},
                          {.Trigger = ClickOrderBtn, .Step = "Click_1", .Move = Next, .Before = wantFood},
                          {OnClickGuideIntroduce, "Introduce_2", Next},
                          {ClickOrderClose, "Click_2", Next},
                          {.Trigger = BuyFoodInKitchen,
                           .Step = "Click_3",
                           .Move = Next,
                           .Before = [] { Managers().FoodDataManager().AddOrderGuideFood(); }},
                          {DragOrderFood, "Drag_1", Next},
                          {OnClickGuideIntroduce, "Introduce_3", Finish}},
            // After a restart the list is closed, and a helper may have merged the food that was given for it. The food
            // may also have been the guest's last one, and is then on its way.
            .Needs = {{"Introduce_2", isListClosed},
                      {"Click_2", isListClosed},
                      {"Drag_1", [] { return !Managers().OrderManager().CanPackagedFood(); }},
                      {"Introduce_3", [] { return !Managers().OrderManager().InOrdering(); }}}};
}

// One sentence over a window that the player opens for the first time.
Tutorial Introduction(GuideGroup group, GuideTrigger start, std::string_view event = {})
{
    // The reaction names no step, because there is only one sentence, and the tap on it finishes.
    // No condition is set either: the start trigger alone decides.
    return {.Group = group,
            .Start = start,
            .OverWindow = true,
            .Event = event,
            .Reactions = {{OnClickGuideIntroduce, {}, Finish}}};
}

Tutorial RankOpen()
{
    auto tutorial = Introduction(GuideGroup::RankOpen, EnterRankView);
    // The list is replaced as a whole, since here there are two sentences. The first moves on by
    // its name and the second finishes, so the named one has to stand in front.
    tutorial.Reactions = {{OnClickGuideIntroduce, "Introduce_1", Next, "unlock_rank_1"},
                          {OnClickGuideIntroduce, {}, Finish, "unlock_rank_2"}};
    return tutorial;
}

// The welcome to a country, as soon as it is seen.
struct Welcome
{
    SceneId country;
    GuideGroup group;
    GuideTrigger start;
    std::string_view event;
};
// One row serves both uses: Greeting makes a tutorial of it, and WelcomePlayer sends its trigger.
// Another country needs no more than a row in this table.
constexpr Welcome welcomes[] = {{SceneId::Scene2, GuideGroup::JapanMapOpen, EnterJapanMap, "unlock_map2"},
                                {SceneId::Scene3, GuideGroup::TailandMapOpen, EnterThailandMap, "unlock_map3"}};

Tutorial Greeting(const Welcome& welcome)
{
    auto tutorial = Introduction(welcome.group, welcome.start, welcome.event);
    // Undoes what Introduction has set, since a welcome is spoken on the map and not over a
    // window.
    tutorial.OverWindow = false;
    tutorial.IsWelcome = true;
    // The country is copied into the lambda, so that it does not hold on to the row it came from.
    tutorial.CanEnter = [country = welcome.country] { return IsOn(country); };
    return tutorial;
}

} // namespace

std::vector<Tutorial> AllTutorials()
{
    using Group = GuideGroup;
    std::vector tutorials{
        OrderGuide(),
        RankOpen(),
        Introduction(Group::RatingSysyemOpen, EnterRatingSystemView, "unlick_actiontask"),
        Introduction(Group::DailyBonusOpen, EnterDailyBonusView, "unlock_daily"),
        Introduction(Group::IncomePropOpen, EnterIncomeProp, "unlock_income"),
        Introduction(Group::SkipPropOpen, EnterSkipProp, "unlock_skip"),
        Introduction(Group::AutoMergeOpen, EnterAutoMergeView, "unlock_automerge"),
        Introduction(Group::AutoBuyOpen, EnterAutoBuyView, "unlock_autobuy"),
        Introduction(Group::RandomBox, EnterRandomBoxView, "unlock_randombox"),
        Introduction(Group::LuckySpinOpen, ClickSpinGuideBtn),
    };
    // The lessons of the first hour keep their order among themselves, and the welcomes are put
    // behind them.
    std::ranges::move(FirstHour(), std::back_inserter(tutorials));
    std::ranges::transform(welcomes, std::back_inserter(tutorials), Greeting);
    return tutorials;
}

void WelcomePlayer()
{
    for (const auto& welcome : welcomes)
    {
        // Only one map is in play at a time, so one trigger is sent at most, and none on a map
        // without a row.
        if (IsOn(welcome.country))
            GuideEventListener::Instance().SendTrigger(welcome.start);
    }
}

void StartTutorials()
{
    // The logics come first, so that they can be found by name as soon as the manager has the
    // tutorials.
    AddGuideLogics();
    GuideManager::Instance().Init(AllTutorials());
}

} // namespace game
