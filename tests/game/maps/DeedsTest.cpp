// What the player does counts: it is there after a restart, and the day's tasks hear of it.
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/events/EventDataManager.h"
#include "game/Game.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/shop/LimitOfferManager.h"
#include "game/shop/RandomBoxController.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "game/ToldDeeds.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Does one deed after another and checks that its effect outlives a restart, and that the day's
// tasks are told of it. The first test reads a figure before the deed, after it and again after
// Reload; the second compares what ToldDeeds has gathered with a list. All deeds of a test act on
// the same game, so earlier ones prepare later ones. The constructor gives floors, diamonds and
// director cards first, as the upgrades use them up.
class DeedsTest : public GameTest
{
protected:
    static constexpr auto floor = BusinessType::Bi_1;
    static constexpr auto cat = "501";

    DeedsTest()
    {
        SaveFloors(14);
        Reload();
        managers.CurrencyManager().DiamondChange(1e6, true, DiamondPlace::Debug);
        Directors().AddCard(Directors().GetCoIdFromBiType(floor), 10'000);
    }

    // A restart makes new ones.
    DirectorController& Directors() const { return managers.MainDirector(); }
    static DailyActivityController& Today()
    {
        return DailyTaskManager::Instance().DailyTaskController().DailyActivityController();
    }
};

} // namespace

// Each alone, so that none is saved by the next.
TEST_F(DeedsTest, AreSaved)
{
    auto& mascots = MascotManager::Instance();
    auto& promises = PromisedRewards::Instance();
    mascots.AddMascot(cat, 1);
    // Fills the day's activity to its total, so that the reward of grade 0 can be claimed further
    // down.
    Today().AddActivity(Today().TotalActivity());
    promises.Keep({{.Type = RewardType::Currency, .Id = 1, .Num = 5}}, RewardPlace::Indival, WindowID::OrderRewardView);
    auto& stalls = EventDataManager::Instance().EventBusinessManager();
    // Two stalls with different ids, so that an exchange shows: the id at place 1 goes from 1 to
    // 2.
    stalls.AddBusiness(SceneId::Main, 1, 1);
    stalls.AddBusiness(SceneId::Main, 2, 2);
    SetTime(start + 1); // a guest comes to the kitchen
    // The order exists only once the guest has come, so the time is set first. A food of the
    // wanted level is then added, for the packing to have something to take.
    const int wanted = managers.OrderManager().OrderFoods().begin()->second.Level;
    managers.FoodDataManager().AddDebugFood(wanted);

    const auto toTheTop = [](const auto& levelUp)
    {
        // Goes on until an upgrade is refused, so levelUp has to return false in the end.
        while (levelUp())
            ;
    };
    // A deed and the figure it should change. look is called three times, the last time after a
    // restart, so it has to fetch its model anew and not keep a pointer to it. Flags become
    // numbers too: a stall that is there gives 1, a cleared one 0.
    struct Deed
    {
        std::string_view name;
        std::function<void()> act;
        std::function<double()> look;
    };
    // The order counts: the cards of the first deed are what the level-ups after it use, and the
    // stalls change places before one of them is cleared.
    const Deed deeds[] = {
        {"cards of a mascot", [&] { mascots.AddMascot(cat, 10'000); },
         [&] { return mascots.GetMascotSaveModel(cat).Num; }},
        {"its level", [&] { mascots.LevelUp(cat); }, [&] { return mascots.GetMascotSaveModel(cat).Level; }},
        {"its place", [&] { mascots.UnequipMascot(cat); },
         [&] { return mascots.GetMascotSaveModel(cat).IsEquipped(); }},
        {"its spare cards", [&] { toTheTop([&] { return mascots.LevelUp(cat); }); },
         [&] { return mascots.GetMascotSaveModel(cat).Num; }},
        {"a director's level", [&] { Directors().LevelUp(floor); },
         [&] { return Directors().GetCollectionSaveModel(floor).Level; }},
        {"his spare cards", [&] { toTheTop([&] { return Directors().LevelUp(floor); }); },
         [&]
         {
             // Read in a statement of its own, because C++ leaves open which side of a plus is
             // evaluated first, and the spare cards must be counted after this call.
             const int own = Directors().GetCollectionSaveModel(floor).Num; // changes the spare ones
             return own + UniversalCardManager::Instance().UniversalCardNum();
         }},
        {"the reward of a grade", [&] { Today().GetActivityReward(0); },
         [&] { return Today().ClaimedActivityReward(0); }},
        {"free diamonds", [] { ShopFreeDiamondController::Instance().GetFreeReward(); },
         [] { return ShopFreeDiamondController::Instance().TodayFreeFrequency(); }},
        {"an offer", [] { LimitOfferManager::Instance().Take(); },
         [] { return LimitOfferManager::Instance().ShowLimitOffer(); }},
        {"a random box", [] { RandomBoxController().GetReward({}); },
         [&] { return MapSaves().RandomBoxSaveStr.GetJson<RandomBoxSaveModel>().RewardTimes; }},
        {"food in a guest's bag", [&] { managers.OrderManager().TryPackageFood(wanted); },
         [&]
         {
             const auto& foods = managers.OrderManager().OrderFoods();
             const auto packed = foods.find(std::to_string(wanted)); // gone when that was all he wanted
             // No count of packed food is -1, so a finished order shows as a change as well: a
             // guest who wanted one goes from 0 to -1.
             return packed == foods.end() ? -1 : packed->second.CurrentNum;
         }},
        {"stalls that changed places", [&] { stalls.MoveOrExchange(1, 2); },
         [&] { return stalls.EventBusinessModel(1)->BiId; }},
        {"a stall that was cleared", [&] { stalls.RemoveBusiness(1); },
         [&] { return stalls.EventBusinessModel(1) != nullptr; }},
        {"a doubled reward", [&] { promises.Multiply(promises.All().front().Id, 2); },
         [&] { return promises.All().front().Rewards.front().Num; }},
    };
    for (const auto& [name, act, look] : deeds)
    {
        const double before = look();
        act();
        const double after = look();
        // Without this a deed that did nothing would pass as saved, since its figure would be the
        // same after the restart.
        EXPECT_NE(after, before) << name;
        Reload();
        EXPECT_EQ(look(), after) << name;
    }
}

TEST_F(DeedsTest, AreToldToTheDaysTasks)
{
    using enum DailyTaskType;
    auto& kitchen = managers.FoodDataManager();
    auto& hall = managers.Place(BusinessType::Hall);
    managers.CurrencyManager().CashChange(1e9, true);
    managers.CurrencyManager().CoinsChange(1e9, true);
    // Two foods of the highest level so far give CheckCanMerge a pair, and merging them makes a
    // level that is new. That is why UnlockNewFood is expected along with the merge.
    for (int i = 0; i < 2; ++i)
        kitchen.AddFood(kitchen.MaxFoodLevel(), false);
    const std::pair<std::function<void()>, ToldDeeds::Deeds> deeds[] = {
        {[&] { hall.LevelUp(*hall.NextStep(PlusLevelState::One)); }, {UpgradeBuildings, CostCash}},
        {[&] { Directors().LevelUp(floor); }, {UpgradeDirectorTimes, CostDiamond}},
        {[&] { std::apply(std::bind_front(&FoodDataManager::MergeFood, &kitchen), *kitchen.CheckCanMerge()); },
         {MergeFoodTimes, UnlockNewFood}},
        {[&] { kitchen.BuyFood(); }, {BuyFoodTimes}},
    };
    ToldDeeds told;
    for (const auto& [act, expected] : deeds)
    {
        act();
        // Take has to hand over only what was told since the last call: the second row doesn't
        // list UpgradeBuildings, though the first deed has just told it.
        EXPECT_EQ(told.Take(), expected);
    }
}

} // namespace game
