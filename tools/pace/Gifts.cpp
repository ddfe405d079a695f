/*
 * Collects the free things of the game on behalf of a simulated player. Take is meant to be called
 * again and again: each helper checks for itself whether there is something to have and otherwise
 * does nothing. Boosts, diamonds and the flying box come first; everything about collections waits
 * until that feature is open. TakeJump stands apart, because the caller chooses the moment for it.
 */
#include "pace/Gifts.h"

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/GameDay.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/features/Features.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/RewardInfoUtil.h"
#include "game/shop/ShopBoxController.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "game/shop/ShopManager.h"
#include "game/shop/ShopSkipPropController.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

namespace
{

// Both are needed: the feature has to be open, and a free use has to be left.
bool IsFree(Feature feature, FreeTimesType type)
{
    return Features::Instance().IsOpen(feature) && FreeTimesManager::Instance().HasFreeTimes(type);
}

void TakeBoosts()
{
    // A turbo that still runs is left alone, so the free uses are spread over time instead of
    // being spent at once.
    if (auto& turbo = Managers().SpeedUpManager();
        !turbo.InSpeedUp() && IsFree(Feature::SpeedUp, FreeTimesType::SpeedUp))
        turbo.AddSpeedUpTime(true);
    if (auto& boost = Managers().ShopManager().ShopIncomePropController();
        !boost.InBuffState() && IsFree(Feature::Income, FreeTimesType::IncomeUp))
        boost.GetReward(CsvConfigManager::Instance().ShopIncomePropConfigList().front(), true);
}

void OpenBoxes()
{
    const auto open = [](const ShopBoxConfigModel& box)
    { RewardInfoUtil::EarnRewardsWithAnim(ShopBoxRewardUtil::GetShopBoxRewardList(box), RewardPlace::Indival); };
    const auto& boxes = CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox);
    // The free box, as long as there are free uses. The opening sits in the loop's step, so it
    // follows each Take. The loop relies on Take to use up a free time.
    for (; IsFree(Feature::Collection, FreeTimesType::DeBox); open(boxes[0]))
        ShopBoxController::OfferOf(boxes[0]).Take(true);
    // The second box is bought without a free use, until the offer refuses.
    while (ShopBoxController::OfferOf(boxes[1]).Take(false))
        open(boxes[1]);
}

void PromoteStaff()
{
    for (const auto floor : CardManager::TotalBiIds(LiveGame::Instance().CurrentSceneId()))
    {
        const ThemedBusiness business(floor);
        auto& directors = Managers().CardManager().DirectorController(business.Theme);
        // The level-up itself is the last condition, so a refusal ends the loop too, even when
        // cards and diamonds would do.
        while (directors.IsUnlock(business.Type) && directors.CardAndDiamondEnough(business.Type) &&
               directors.LevelUp(business.Type))
        {
        }
    }
}

// Jokers go to the first who has room for a card.
void SpendJokers()
{
    // Exchanges for one card at a time and checks again before the next, so nobody gets cards
    // beyond the highest level and no more jokers go than there are. Whoever comes first in the
    // list may use them all up.
    auto& jokers = UniversalCardManager::Instance();
    for (const auto& who :
         Managers().CardManager().CanExchangeDirSceneBusinessModels(LiveGame::Instance().CurrentSceneId()))
    {
        auto& directors = Managers().CardManager().DirectorController(who.SceneId);
        while (!directors.LevelReachMax(who.BusinessType) && jokers.UniversalCardEnough(who.BusinessType))
        {
            jokers.MinusUniversalCard(jokers.GetUniversalToSingleNeed(who.BusinessType, 1));
            directors.AddCard(directors.GetCoIdFromBiType(who.BusinessType), 1);
        }
    }
}

// The first one that comes goes to work by itself.
void TrainMascots()
{
    auto& mascots = MascotManager::Instance();
    for (const auto& id : mascots.GetSortedMascotIds())
    {
        // The condition does the work: it trains the mascot until it can't rise any further.
        while (mascots.LevelUp(id))
        {
        }
    }
}

} // namespace

void Gifts::Take()
{
    TakeBoosts();
    TakeDiamonds();
    CatchBox();
    if (!Features::Instance().IsOpen(Feature::Collection))
        return;
    // Staff come before boxes and so have the first claim on the diamonds, including those that
    // TakeDiamonds has just added. Cards from the boxes opened here wait for the promotions of the
    // next call.
    PromoteStaff();
    OpenBoxes();
    SpendJokers();
    TrainMascots();
}

void Gifts::CatchBox()
{
    // Made at the first call and kept from then on; constructing Gifts doesn't create it yet.
    if (!boxes)
        boxes.emplace();
    if (!boxes->ShowingBox())
        return;
    // The reward has to be asked for first, as it is what GetReward hands out. BookAll then
    // follows once it is granted.
    boxes->GetReward(boxes->GetRewardModel());
    CommonDataHandle::Instance().FirstEnterRandomBox.Set(true);
    CurrencyGrants::Instance().BookAll();
}

void Gifts::TakeJump()
{
    if (!IsFree(Feature::Skip, FreeTimesType::Skip))
        return;
    // Only the first jump of the list is taken, and its income is paid out at once as cash.
    const auto& jump = CsvConfigManager::Instance().ShopSkipPropConfigList().front();
    ShopSkipPropController::OfferOf(jump).Take(true);
    Managers().CurrencyManager().CashChange(ShopSkipPropController::IncomeOf(jump).Cash, true);
}

void Gifts::TakeDiamonds()
{
    const int today = GameDay::Instance().Today();
    // Stores today and compares the day before it in one go, so only the first call of a day gets
    // past here.
    if (std::exchange(diamondDay, today) == today)
        return;
    const auto& gifts = ShopFreeDiamondController::Instance();
    // The whole day's gifts in one sum: 5 times 20 diamonds would be booked as 100.
    Managers().CurrencyManager().DiamondChange(gifts.FreeMaxNumOneDay() * gifts.FreeDiamondNum(), true,
                                               DiamondPlace::Reward);
}

} // namespace game
