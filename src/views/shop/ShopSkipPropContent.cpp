// The jumps over time in the shop, each with the money that it brings. It brings what it says, also when the kitchen
// earns more by now. A new floor and what helps the building change it at once, but never below a finger.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/InputDriver.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/shop/ShopSkipPropController.h"
#include "game/SingletonManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

// Makes one item for each time skip, then ties to it an income worked out in advance. Awake builds
// the items once; OfferProps fills in their amounts and callbacks, and runs again from the update
// after a message has marked them outdated. Items are found by their place in the grid, so grid
// and config list must keep the same order. A tap that succeeds ends in Celebrate, which opens the
// window and logs the reward.
bool Celebrate(const ShopSkipPropConfigModel& prop, const ShopSkipPropController::Income& income, bool byVideo = false)
{
    // Id 4 gives the value three above Skip_1, so these scenes must be consecutive in the enum
    // too.
    WindowControlUtil::ShowWindow(
        WindowID::CongratulationView,
        CutSceneViewData{static_cast<CutSceneType>(static_cast<int>(CutSceneType::Skip_1) + prop.Id - 1),
                         LocalizationUtil::GetLocalValue(prop.Name), income.Cash, income.Coins,
                         ShopSkipPropController::Promise(income)});
    const auto offer = ShopSkipPropController::OfferOf(prop);
    // A held prop that is used leaves byVideo at its default, false.
    BehaviourEventHelper::GetSkipPropReward(prop.Id, byVideo, offer.PriceWithoutVideo, offer.IsFree(), income.Cash,
                                            income.Coins);
    return true;
}

class ShopSkipPropContent final : public ItemBase
{
    engine::Ref<engine::Grid> _Grid;
    FIELDS(_Grid)

    bool isOutdated = false;

    static const auto& Props() { return CsvConfigManager::Instance().ShopSkipPropConfigList(); }

    // It also hears of the floor that opens this part of the shop.
    void OnItemAwake() override
    {
        // No amounts yet: Offer writes them into the labels afterwards.
        for (const auto& prop : Props())
            ResourceUtil::MakeItem(ResourceName::ShopPropItem, _Grid->Host(),
                                   {{"id", prop.PropId},
                                    {"picture", fmt::format("skip/skip_prop_{}", prop.PropId)},
                                    {"key", prop.Name},
                                    {"coins", Managers().HasKitchen() ? "+" : ""},
                                    {"free", prop.Price == 0 ? "1" : "0"},
                                    {"size", "28"}});
        _Grid->Reposition();
        // Needs the items made above, as it looks them up by place.
        OfferProps();
        // The message just sets a mark, so several of them before an update cost one refresh.
        On({MessageName::EffectsChange, MessageName::UnlockNewBusiness}, [this] { isOutdated = true; });
    }
    void OnItemUpdate() override
    {
        // While the input is busy the mark stays set, and a later update does the work.
        if (isOutdated && !engine::InputDriver::Instance().IsBusy())
            OfferProps();
    }

    void OfferProps()
    {
        // Cleared before the work, so that a message during it would set the mark again.
        isOutdated = false;
        for (int place = 0; const auto& prop : Props())
            Offer(_Grid->Host().Child(place++), prop);
    }

    static void Offer(const engine::Node& item, const ShopSkipPropConfigModel& prop)
    {
        const auto income = ShopSkipPropController::IncomeOf(prop);
        const auto gains = item.Find("Card/Gains")->AllInChildren<engine::Label>(true);
        // The first label is for cash, the last for coins. With a single label both would be the
        // same one, and the coins would overwrite the cash.
        gains.front()->SetText("+" + income.Cash.ToString());
        if (Managers().HasKitchen())
            gains.back()->SetText("+" + income.Coins.ToString());
        const auto offer = ShopSkipPropController::OfferOf(prop);
        // Income and offer are copied into the callbacks, prop is just referred to and must
        // outlive the item. If the card says +500 and the income then rises to 600, a tap before
        // the next refresh still hands 500 to Celebrate.
        item.Get<ShopGoods>()->Init(
            {.Offer = offer,
             .Video = ShowAdPlace::SkipProp,
             .Page = PageFrom::timeskip,
             .Task = DailyTaskType::GetSkipTimes,
             .Held = HeldSkipProps::Instance(),
             .PropId = prop.PropId,
             .Buy = [=, &prop](bool byVideo) { return offer.Take(byVideo) && Celebrate(prop, income, byVideo); },
             .Use = [=, &prop] { return HeldSkipProps::Instance().UseProp(prop.PropId) && Celebrate(prop, income); }});
    }
};
COMPONENT(ShopSkipPropContent)

} // namespace

} // namespace game
