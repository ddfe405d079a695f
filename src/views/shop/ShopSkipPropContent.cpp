// The jumps over time in the shop, each with the money that it brings. A new floor and what helps the building change
// it at once. It brings what it says, also when the kitchen earns more by now.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/shop/ShopSkipPropController.h"
#include "game/SingletonManager.h"
#include "services/statistics/BehaviourEvents.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

bool Celebrate(const ShopSkipPropConfigModel& prop, const ShopSkipPropController::Income& income, bool byVideo = false)
{
    WindowControlUtil::ShowWindow(
        WindowID::CongratulationView,
        CutSceneViewData{static_cast<CutSceneType>(static_cast<int>(CutSceneType::Skip_1) + prop.Id - 1),
                         LocalizationUtil::GetLocalValue(prop.Name), income.Cash, income.Coins,
                         ShopSkipPropController::Promise(income)});
    const auto offer = ShopSkipPropController::OfferOf(prop);
    BehaviourEvents::GetSkipPropReward(prop.Id, byVideo, offer.PriceWithoutVideo, offer.IsFree(), income.Cash,
                                       income.Coins);
    return true;
}

class ShopSkipPropContent final : public Item
{
    engine::Ref<engine::Grid> _Grid;
    FIELDS(_Grid)

    // It also hears of the floor that opens this part of the shop.
    void OnItemAwake() override
    {
        ListProps();
        On({MessageName::EffectsChange, MessageName::UnlockNewBusiness}, [this] { ListProps(); });
    }

    void ListProps() const
    {
        _Grid->Host().DestroyChildren();
        for (const auto& prop : CsvConfigManager::Instance().ShopSkipPropConfigList())
            AddProp(prop);
        _Grid->Reposition();
    }

    void AddProp(const ShopSkipPropConfigModel& prop) const
    {
        const auto income = ShopSkipPropController::IncomeOf(prop);
        const bool hasCoins = Managers().HasKitchen();
        auto& item = ResourceUtil::MakeItem(ResourceName::ShopPropItem, _Grid->Host(),
                                            {{"id", prop.PropId},
                                             {"picture", fmt::format("skip/skip_prop_{}", prop.PropId)},
                                             {"key", prop.Name},
                                             {"cash", "+" + income.Cash.ToString()},
                                             {"coins", hasCoins ? "+" + income.Coins.ToString() : ""},
                                             {"free", prop.Price == 0 ? "1" : "0"},
                                             {"size", "28"}});
        const auto offer = ShopSkipPropController::OfferOf(prop);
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
