/*
 * Collects what the player could do right now, with the taps that lead there. On the building a
 * fixed table of small functions is asked, and each answers with a hint or with none; in the
 * kitchen the first case that fits gives a single hint. Purchases are shown only when they can be
 * paid. The Hints object keeps two memories that these functions read back: whether the hint last
 * remembered was about hall or elevator, and when each window was last opened.
 */
#include "game/guide/Hints.h"

#include <fmt/format.h>

#include "engine/core/World.h"
#include "game/boosts/HeldProps.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerFlow.h"
#include "game/collections/CardManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/orders/OrderManager.h"
#include "game/shop/ShopBoxController.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "guide/GuideManager.h"
#include "ui/look/ThemedBusiness.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

constexpr float filmPause = 600; // seconds until a film is offered again

using Found = std::optional<Hint>;

bool IsReady(Feature feature)
{
    return Features::Instance().IsOffered(feature) && Features::Instance().IsReady(feature);
}

// Maple shows the way to the kitchen herself, when it is time.
bool CanCook()
{
    const auto& kitchen = Managers().FoodDataManager();
    return GuideManager::Instance().KitchenFoodGuideStarted() && (kitchen.CheckCanMerge() || kitchen.CanBuyFood());
}

bool NextFloorIsPaid()
{
    const auto& businesses = Managers().BiDataManager();
    // Whether all are open is asked first, so that no price is looked up for a number behind the
    // last business.
    return !businesses.UnlockedAllBusiness() && businesses.CashIsEnough(businesses.MaxUnlockBiId() + 1);
}

Found NextFloorOrItsDish()
{
    if (!NextFloorIsPaid())
        return {};
    // If the floor is paid but NextFloor has none to offer, its food is still missing, and the way
    // leads to the kitchen instead.
    if (const auto floor = NextFloor())
        return Hint{.Way = {"BusinessItem/Unlock"}, .Purchase = floor};
    if (!CanCook())
        return {};
    const bool canMerge = Managers().FoodDataManager().CheckCanMerge().has_value();
    return Hint{{"Bottom/Kitchen", canMerge ? std::string(Hint::food) : "KitchenPage/Buy"}};
}

Found MilestonesGift()
{
    if (!Managers().TaskManager().TaskController().IsCanGetReward())
        return {};
    return Hint{{"TaskClaimBtn", "RewardView/Claim"}};
}

Found RewardOfTasks()
{
    if (!Features::Instance().IsOffered(Feature::DailyTask) || !DailyTaskManager::Instance().ShowDailyRedDot())
        return {};
    auto& tasks = DailyTaskManager::Instance().DailyTaskController();
    std::string reward = "DailyTaskView/Claim";
    // A tier of the day goes before a box of the week, and both go before a single task. Tier 2,
    // for example, gives DailyTaskView/Tier2.
    if (const auto tier = tasks.DailyActivityController().RewardedTier())
        reward = fmt::format("DailyTaskView/Tier{}", *tier);
    else if (const auto box = tasks.WeeklyActivityController().RewardedTier())
        reward = fmt::format("DailyTaskView/Box{}", *box);
    return Hint{{"Column/Tasks", std::move(reward)}};
}

Found RewardOfTheDay()
{
    return IsReady(Feature::DailyBonus) ? Found(Hint{{"Column/Daily", "DailyBonusView/Tap"}}) : std::nullopt;
}

std::string ButtonOf(BusinessType place)
{
    if (place == BusinessType::Hall)
        return "Hall/LevelUp";
    return place == BusinessType::Elevator ? "Elevator/LevelUp"
                                           : fmt::format("BiLevelUpBtn{}", static_cast<int>(place));
}

// A button that asks for more levels than can be paid must ask for fewer first.
std::vector<std::string> WayTo(BusinessType place)
{
    std::vector<std::string> way;
    // Each round stands for one tap on PlusState and goes on with the size that this tap leads to.
    // It ends at One, or at a size that can be paid or has no step. If the first two sizes are too
    // dear and the third is not, the way is PlusState, PlusState and then the button.
    for (auto size = Managers().PlusLevelManager().MainPlusLevelState(); size != PlusLevelState::One;
         size = PlusLevelManager::Next(size))
    {
        if (const auto asked = Managers().Place(place).NextStep(size); !asked || asked->CurrencyEnough())
            break;
        way.emplace_back("PlusState");
    }
    way.push_back(ButtonOf(place));
    return way;
}

Found Level(const std::optional<Choice>& choice)
{
    // The choice may be something to save up for. Then there is no hint at all, rather than one
    // for a cheaper purchase.
    if (!choice || !choice->step.CurrencyEnough())
        return {};
    return Hint{.Way = WayTo(choice->place), .Purchase = choice};
}

// Hall and elevator are not shown twice running.
Found WhatHoldsPeopleUp()
{
    // Nothing is weighed here: while the newest floor is empty, a level at the bottleneck is worth
    // showing as soon as it can be paid.
    if (!CustomerFlow::NewestFloorIsEmpty() || Hints::Instance().WasForCustomers())
        return {};
    const auto place = CustomerFlow::Bottleneck();
    const auto step = Managers().Place(place).NextStep(PlusLevelState::One);
    return step ? Level(Choice{place, *step}) : std::nullopt;
}

// None while the player had better save.
Found BestLevel()
{
    // After a hint for hall or elevator, BestFloor leaves both out of the comparison, so the turn
    // passes to a floor.
    return Level(Hints::Instance().WasForCustomers() ? BestFloor() : BestChoice());
}

// The album begins with whom something can be done.
Found Promotion()
{
    auto& cards = Managers().CardManager();
    if (!Features::Instance().IsOffered(Feature::Collection) || !cards.ShowRedDot())
        return {};
    // Only the front of the sorted list is looked at, and the first business has a name of its own
    // on the screen.
    const bool isFirst = ThemedBusiness(cards.GetSortedBiIdList().front()).Type == BusinessType::Bi_1;
    return Hint{{"Bottom/Staff", isFirst ? "CollectionView/Collection_1" : "CollectionView/CollectionItem",
                 "UpgradeView/Upgrade"}};
}

Found Turbo()
{
    if (!IsReady(Feature::SpeedUp))
        return {};
    return Hint{{"Column/SpeedUp", "SpeedUpView/Video"}};
}

Found HeldBox()
{
    if (!ShopBoxController::AreOfUse() || !HeldBoxes::Instance().HasProp())
        return {};
    return Hint{{"Bottom/Shop", "DirectorBox/Open"}};
}

// While one is held, the shop may show that in its place.
Found FreeBox()
{
    // HeldBox and this one exclude each other through HasProp, as both point at the same place in
    // the shop.
    if (!ShopBoxController::AreOfUse() || HeldBoxes::Instance().HasProp() || !ShopBoxController::FreeBoxReady() ||
        !Hints::Instance().IsFilmDue(WindowID::ShopView))
        return {};
    return Hint{{"Bottom/Shop", "DirectorBox/Free"}};
}

// The first that can be done is shown.
constexpr Found (*onBuilding[])() = {NextFloorOrItsDish,
                                     // What pays and only has to be taken.
                                     MilestonesGift, RewardOfTasks,
                                     // What earns more.
                                     WhatHoldsPeopleUp, BestLevel, Promotion,
                                     // What can wait.
                                     RewardOfTheDay, HeldBox,
                                     // What costs a film.
                                     Turbo, FreeBox};

std::vector<Hint> InKitchen()
{
    const auto& kitchen = Managers().FoodDataManager();
    // Both are asked because money alone does not open a floor. While its food is missing, the
    // cases below help the player to get it.
    if (NextFloorIsPaid() && NextFloor())
        return {Hint{{"KitchenPage/Close", "BusinessItem/Unlock"}}};
    if (kitchen.KitchenTaskComplete()) // may pay for the next food
        return {Hint{{"KitchenPage/Task", "RewardView/Claim"}}};
    if (Managers().OrderManager().CanPackagedFood() || kitchen.CheckCanMerge())
        return {Hint{{std::string(Hint::food)}}};
    if (kitchen.CanBuyFood())
        return {Hint{{"KitchenPage/Buy"}}};
    auto level = BestLevel();
    if (!level)
        return {};
    // BestLevel only knows the way from the building, so leaving the kitchen has to come in front
    // of it.
    level->Way.insert(level->Way.begin(), "KitchenPage/Close");
    return {*level};
}

} // namespace

Hints::Hints()
{
    On(MessageName::OnWindowShow, [this](WindowID window) { opened[window] = engine::Now(); });
    // Forgetting the openings makes films due again at once, even if the 600 seconds are not over.
    On(MessageName::NewDay, [this] { opened.clear(); });
}

bool Hints::IsFilmDue(WindowID window) const
{
    // A window without an entry counts as due. One opened 599 seconds ago is not due yet, and at
    // 600 it is.
    const auto seen = opened.find(window);
    return seen == opened.end() || engine::Since(seen->second) >= filmPause;
}

void Hints::Remember(const Hint& hint)
{
    // A hint without a purchase, or one for a floor, sets this back to false, and then hall and
    // elevator may be pointed at again.
    wasForCustomers = hint.Purchase && BusinessTypeUtil::IsBuildingType(hint.Purchase->place);
}

std::vector<Hint> Hints::OnBuilding() const
{
    std::vector<Hint> hints;
    // Each function is asked, even after another has answered, and the order of the table becomes
    // the order of the result.
    for (const auto look : onBuilding)
    {
        if (auto hint = look())
            hints.push_back(std::move(*hint));
    }
    return hints;
}

std::vector<Hint> Hints::InSight() const
{
    return KitchenViewUtil::KitchenShown() ? InKitchen() : OnBuilding();
}

} // namespace game
