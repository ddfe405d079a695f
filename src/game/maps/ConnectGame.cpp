/*
 * Fills the hooks that other parts of the program leave open with functions that ask the game's
 * managers. ConnectGame sets them up in six steps: the change of day, the tables, the effects, the
 * rewards, the feature buttons and the offers from the server. The functions look up their
 * managers when they are called and not when they are installed, so they answer for the state of
 * the game at that moment. Effects are also told which map and place they are asked about.
 */
#include "game/maps/ConnectGame.h"

#include <fmt/format.h>

#include "config/KitchenRecords.h"
#include "config/LiveGame.h"
#include "foundation/settings/GameConfigManager.h"
#include "foundation/time/GameDay.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/boosts/HeldProps.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/Effects.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorUtils.h"
#include "game/collections/MascotManager.h"
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/events/EventTaskManager.h"
#include "game/events/HolidayGiftManager.h"
#include "game/features/Features.h"
#include "game/guide/Hints.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/rewards/RewardInfoUtil.h"
#include "game/shop/LimitOfferManager.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/shop/ShopDiscountManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "game/spin/SpinDataManager.h"
#include "game/vip/MembershipManager.h"
#include "ui/look/ThemedBusiness.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

void ConnectTables()
{
    auto& game = LiveGame::Instance();
    game.CurrentSceneId = [] { return SceneLevelManager::Instance().CurrentSceneId(); };
    // Capturing game by reference is sound here because it names the singleton that keeps this
    // function, and not a local object.
    game.BorrowedBusiness = [&game](int floor) -> std::optional<LiveGame::MapBusiness>
    {
        const auto* borrowed =
            EventDataManager::Instance().Borrowed(game.CurrentSceneId(), static_cast<BusinessType>(floor));
        // Borrowed gives null for a floor that stands for no other business, which becomes an
        // empty optional. Otherwise only the two ids are handed on, and no pointer into the event
        // data.
        return borrowed ? std::optional<LiveGame::MapBusiness>({borrowed->BiSceneId, borrowed->BiId}) : std::nullopt;
    };
    game.RandomDirector = ShopBoxRewardUtil::GetRandomDirectorRewardId;
}

// On an event map each floor has the director of the business that it stands for.
float DirectorEffect(SceneId map, BusinessType floor)
{
    const auto* borrowed = EventDataManager::Instance().Borrowed(map, floor);
    // Both the controller and the director are chosen by the business found here, not by the map
    // and floor passed in. If a floor stands for business 5 of another town, the effect is that of
    // the director for business 5 in that town.
    const auto business = borrowed ? ThemedBusiness(borrowed->BiId, borrowed->BiSceneId) : ThemedBusiness(floor, map);
    return Managers().CardManager().DirectorController(business.Theme).GetEffectValue(business.Type);
}

float MascotEffect(SceneId map, BusinessType place)
{
    return MascotManager::Instance().GetEffectValue(map, place);
}

float EventEffect(SceneId map, BusinessType)
{
    // Profit is a share on top of the normal price, so 0.5 makes a factor of 1.5. Other maps get
    // 1, which changes nothing in a product.
    return IsEventSceneId(map) ? 1 + EventDataManager::Instance().EventBusinessManager().Profit() : 1;
}

// Registers what speeds up or raises the game's values, grouped by source. Each group names the
// messages that tell of a change in its source next to the factors that come from it.
void ConnectEffects()
{
    auto& effects = Effects::Instance();
    // The rate is a pointer to a member of SpeedUpConfig, so one lambda serves four effects that
    // differ only in the field they read. The inner function outlives this one and therefore
    // copies the pointer. It reads the configuration at each call, from the manager of the map it
    // is asked about.
    const auto speedUp = [&effects](Effect effect, float SpeedUpConfig::* rate)
    {
        effects.Multiply(effect,
                         [rate](SceneId map, BusinessType)
                         {
                             const auto& manager = Managers().SpeedUpManager(map);
                             return manager.Factor(manager.SpeedUpConfig().*rate);
                         });
    };
    effects.ChangeWith({MessageName::SpeedUpStateChange});
    speedUp(Effect::ArrivalTime, &SpeedUpConfig::HallEnterRate);
    speedUp(Effect::FloorTime, &SpeedUpConfig::ElevatorMoveRate);
    speedUp(Effect::PayTime, &SpeedUpConfig::CustomerPayTimeBuff);
    speedUp(Effect::KitchenTime, &SpeedUpConfig::KitchenFoodEarnTimeBuff);

    effects.ChangeWith({MessageName::UnlockNewDirector, MessageName::LevelUpDirector});
    for (const auto effect : {Effect::ArrivalPeople, Effect::LoadingSpeed, Effect::FoodPrice})
        effects.Multiply(effect, DirectorEffect);
    effects.ChangeWith({MessageName::MascotEquipStateChange, MessageName::LevelUpCurrentEquippedMascot});
    // The same function is a summand here and a factor for the food price below. A summand changes
    // nothing at 0, a factor at 1, so moving an effect from one form to the other also changes
    // what its values mean.
    for (const auto effect : {Effect::ArrivalPeople, Effect::LoadingSpeed})
        effects.Add(effect, MascotEffect);
    effects.Multiply(Effect::FoodPrice, MascotEffect);
    effects.ChangeWith({MessageName::SameThemeBusinessNumChange});
    // The food price gathers four factors: director, mascot, event and income boost. With 2, 1.5,
    // 1 and 2 they make 6.
    effects.Multiply(Effect::FoodPrice, EventEffect);
    effects.ChangeWith({MessageName::ShopIncomePropBuffStateChange});
    // The return type is written out because a lambda would otherwise return a copy of the
    // controller. The lambda itself is copied into the two functions below, since it is a local
    // that they outlive.
    const auto boost = [](SceneId map) -> const auto&
    { return Managers().ShopManager(map).ShopIncomePropController(); };
    effects.Multiply(Effect::FoodPrice, [boost](SceneId map, BusinessType) { return boost(map).CashBonus(); });
    effects.Multiply(Effect::KitchenProfit, [boost](SceneId map, BusinessType) { return boost(map).KitchenBonus(); });
}

BigNumber KitchenIncome(double seconds)
{
    const auto& managers = Managers();
    if (!managers.HasKitchen())
        return 0;
    // With 2 coins a second, 60 seconds are worth 120 coins; if the next food costs 500, the
    // reward is 500.
    const auto& kitchen = managers.FoodDataManager();
    // The coins of such a reward always buy the next food.
    return std::max(kitchen.GetTotalProfitPerSec() * seconds, kitchen.BuyFoodConfigModel().BuyPrice);
}

void GiveProp(const RewardModel& reward)
{
    // The props are kept under the id as text, so the number is converted before it is added.
    const auto add = [&](HeldProps& props)
    { props.AddPropNum(std::to_string(reward.Id), static_cast<int>(reward.Num)); };
    // A prop of another type matches no case and gives nothing.
    switch (reward.PropType())
    {
    case PropType::Box:
        return add(HeldBoxes::Instance());
    case PropType::Income:
        return add(HeldIncomeProps::Instance());
    case PropType::Skip:
        return add(HeldSkipProps::Instance());
    }
}

void GiveDirector(const RewardModel& reward)
{
    // One reward id holds both the town and the director. DirectorUtils takes it apart, so the
    // cards reach the controller of the director's own town and not simply that of the map in
    // play.
    Managers()
        .CardManager()
        .DirectorController(DirectorUtils::GetSceneId(reward.Id))
        .AddCard(DirectorUtils::GetDirectorId(reward.Id), static_cast<int>(reward.Num));
}

void GiveMascot(const RewardModel& reward)
{
    auto& mascots = MascotManager::Instance();
    const int cards = static_cast<int>(reward.Num);
    // A universal card belongs to no particular mascot, so the reward's id is used only in the
    // other branch.
    if (reward.IsUniversalCard())
        mascots.AddUniversalCard(cards);
    else
        mascots.AddMascot(std::to_string(reward.Id), cards);
}

void ConnectRewards()
{
    // Giving is chosen by the type of reward, income by the currency. An income function turns a
    // length of time into an amount at the profit of the moment: at 10 cash a second, 60 seconds
    // give 600. Coins take the way through KitchenIncome because of its lower limit.
    auto& keepers = RewardKeepers::Instance();
    keepers.Give = {
        {RewardType::Prop, GiveProp}, {RewardType::Director, GiveDirector}, {RewardType::Mascot, GiveMascot}};
    keepers.Income = {{CurrencyType::Cash,
                       [](double seconds) { return Managers().BiDataManager().GetTotalProfitPerSec() * seconds; }},
                      {CurrencyType::Coin, KitchenIncome}};
}

// The player's place on the leaderboard of the map in play.
std::string OwnRank()
{
    // An event has a board of its own. In a town the cash board counts, never the one for coins.
    const auto& mine = SceneLevelManager::Instance().IsEvent()
                           ? EventLeaderboardManager::Instance().Board().mine
                           : Managers().LeaderboardManager().Board(CurrencyType::Cash).mine;
    // Until a board has an entry for the player, the button shows dashes.
    return mine ? std::to_string(mine->Rank) : "--";
}

DailyTaskController& DailyTasks()
{
    return DailyTaskManager::Instance().DailyTaskController();
}

// The day's grade, on the button of the day's tasks. The three best ones share a picture, on which their letters stand.
constexpr int firstS = 3;

std::string GradePicture()
{
    constexpr std::string_view pictures[] = {"", "_B", "_A", "_S"};
    const int grade = DailyTasks().DailyActivityController().CurrentRating();
    // The grade is clamped to the last picture, so it can't index past the array: 1 gives
    // popFunc/dailyTask_B, while 3 and 5 both give popFunc/dailyTask_S. Grade 0 has no ending.
    return fmt::format("popFunc/dailyTask{}", pictures[std::clamp(grade, 0, firstS)]);
}

std::string GradeLetters()
{
    const int grade = DailyTasks().DailyActivityController().CurrentRating();
    // Below grade 3 the picture already tells the grade, so the note stays empty. From 3 on the
    // text is what tells the grades apart.
    return std::string(grade < firstS ? "" : DailyActivityController::GetRatingScoreFromRate(grade));
}

void ConnectDailyFeatures(Features& features)
{
    features.Describe(Feature::DailyBonus, {.isReady = [] { return DailyBonusManager::Instance().ShowGlowEffect(); },
                                            .prepare =
                                                []
                                            {
                                                auto& bonus = DailyBonusManager::Instance();
                                                // The state is asked again after the request, so the
                                                // result is true only if the bonus is there by then.
                                                // Otherwise it is false, and a later call requests
                                                // again if the bonus is still not ready.
                                                if (!bonus.DailyBonusReady())
                                                    bonus.RequestDaily();
                                                return bonus.DailyBonusReady();
                                            }});
    features.Describe(Feature::DailyTask, {.hasRedDot = [] { return DailyTaskManager::Instance().ShowDailyRedDot(); },
                                           .note = GradeLetters,
                                           .picture = GradePicture,
                                           .isReady = [] { return DailyTasks().IsFresh(); },
                                           .prepare =
                                               []
                                           {
                                               // This comes before the check, so the tasks are
                                               // marked as seen even when the week's data is not
                                               // there yet and the result is false.
                                               DailyTasks().SetSeen();
                                               if (!DailyTasks().CheckWeekDaySuccess())
                                                   DailyTasks().RequestWeekDay();
                                               return DailyTasks().CheckWeekDaySuccess();
                                           }});
    features.Describe(Feature::MemberShip, {.isReady = [] { return MembershipManager::Instance().CanGetReward(); }});
}

// More of it buys nothing in a town where all is built; in an event it counts all the same.
bool CashIsOfUse()
{
    const auto& businesses = Managers().BiDataManager();
    return SceneLevelManager::Instance().IsEvent() || !businesses.UnlockedAllBusiness() || businesses.CanRise();
}

// What the buttons of the features show.
void ConnectFeatures()
{
    auto& features = Features::Instance();
    // The named fields must follow the order in which the description declares them, or the code
    // does not compile. A field that is left out keeps its default.
    features.Describe(
        Feature::Rank,
        {.note = OwnRank,
         .picture = [] { return SceneLevelManager::Instance().IsEvent() ? "popFunc/event_rank" : "popFunc/rank"; }});
    features.Describe(Feature::EventTask, {.hasRedDot = [] { return EventTaskManager::Instance().ShowRedDot(); }});
    features.Describe(Feature::SpeedUp, {.secondsLeft = [] { return Managers().SpeedUpManager().CountDown(); },
                                         .isReady =
                                             []
                                         {
                                             // All four conditions must hold: no speed-up is
                                             // running, cash is of use, a free one is left and the
                                             // film is due. The film is asked about last, and only
                                             // if the others hold.
                                             return !Managers().SpeedUpManager().InSpeedUp() && CashIsOfUse() &&
                                                    FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::SpeedUp) &&
                                                    Hints::Instance().IsFilmDue(WindowID::SpeedUpView);
                                         }});
    features.Describe(
        Feature::Income,
        {.hasRedDot = [] { return HeldIncomeProps::Instance().HasProp(); },
         .secondsLeft = [] { return Managers().ShopManager().ShopIncomePropController().BuffCountDown(); }});
    features.Describe(Feature::Skip, {.hasRedDot = [] { return HeldSkipProps::Instance().HasProp(); }});
    features.Describe(
        Feature::Spin,
        {.hasRedDot =
             []
         {
             // The picture below depends on the free spin alone, so the free look can show without
             // a red dot while no film is due.
             return SpinDataManager::Instance().ShowFreeSpin() && // for a film
                    Hints::Instance().IsFilmDue(WindowID::SpinView);
         },
         .picture = []
         { return SpinDataManager::Instance().ShowFreeSpin() ? "popFunc/spin_free" : "popFunc/spin_gold"; }});
    features.Describe(Feature::IceGift,
                      {.isOffered = [] { return LimitOfferManager::Instance().ShowLimitOffer(); },
                       .secondsLeft = [] { return LimitOfferManager::Instance().CountDown(); },
                       .picture = [] { return "popFunc/limit0ffer_" + LimitOfferManager::Instance().Look(); }});
    features.Describe(Feature::HolidayGift,
                      {.isOffered = [] { return HolidayGiftManager::Instance().CanShowHolidayGift(); },
                       .secondsLeft = [] { return HolidayGiftManager::Instance().CountDown() / 1000; },
                       .isReady = [] { return HolidayGiftManager::Instance().CanShowHolidayGift(); }});
    features.Describe(Feature::Mascot, {.hasRedDot =
                                            []
                                        {
                                            const auto& mascots = MascotManager::Instance();
                                            // The pointer is null while no mascot is equipped, so
                                            // it is tested before its id is read.
                                            const auto* atWork = mascots.EquippedMascotModel();
                                            return mascots.ShowReddot(atWork ? atWork->Id : "");
                                        },
                                        .isInUse = [] { return MascotManager::Instance().EquippedMascotModel(); }});
    ConnectDailyFeatures(features);
}

void ConnectDays()
{
    // The day's clock knows only this hook; whoever wants to react to a new day listens for the
    // message. The hook is assigned, so a later assignment would replace it.
    GameDay::Instance().onNewDay = [] { MessageManager::Instance().SendMessage(MessageName::NewDay); };
}

void ConnectServer()
{
    auto& login = GameConfigManager::Instance();
    // Both hooks only pass the period of the offer on to the manager that keeps it.
    login.onShopDiscount = [](const OfferPeriod& sale) { ShopDiscountManager::Instance().Init(sale); };
    login.onHolidayGift = [](const OfferPeriod& gift) { HolidayGiftManager::Instance().InitHolidayGift(gift); };
}

} // namespace

// Meant to run once. ConnectEffects adds factors instead of setting them, so a second run would
// register each of them again, while the hooks that are assigned would merely be replaced.
void ConnectGame()
{
    ConnectDays();
    ConnectTables();
    ConnectEffects();
    ConnectRewards();
    ConnectFeatures();
    ConnectServer();
}

} // namespace game
