// The income boosts in the shop, and how long the present one still lasts.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/time/TimeUtil.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

// Fills a grid with one shop item for each configured income boost and shows the countdown of the
// running one. The items are made once, on awake, and get callbacks through ShopGoods: a tap asks
// the controller for the reward or the use, and the congratulation window opens when that
// succeeds. The time label goes its own way: it is read from the controller at init and again with
// each change message, so no time is kept here.
ShopIncomePropController& Boost()
{
    return Managers().ShopManager().ShopIncomePropController();
}

bool Celebrate(const ShopIncomePropConfigModel& prop)
{
    // Ids count from 1: Id 1 gives Income_1 itself, Id 3 the value two above it. The cast checks
    // nothing, so the income scenes must follow one another in the enum in the order of the Ids.
    WindowControlUtil::ShowWindow(
        WindowID::CongratulationView,
        CutSceneViewData{static_cast<CutSceneType>(static_cast<int>(CutSceneType::Income_1) + prop.Id - 1),
                         LocalizationUtil::GetLocalValue(prop.Name)});
    // Lets the call stand last in an && chain and pass on the success before it.
    return true;
}

class ShopIncomePropContent final : public ItemBase
{
    engine::Ref<engine::Grid> _Grid;
    engine::Ref<engine::Label> _TimeLabel;
    FIELDS(_Grid, _TimeLabel)

    void OnItemAwake() override
    {
        // By reference, since the callbacks of each item keep a reference to its prop; a copy
        // would be gone after its turn of the loop.
        for (const auto& prop : CsvConfigManager::Instance().ShopIncomePropConfigList())
            AddProp(prop);
        _Grid->Reposition();
    }

    void OnItemInit() override
    {
        // Drawn once by hand, so that the label is right before the first message comes.
        RefreshBuffTime();
        On(MessageName::ShopIncomePropBuffTimeChange, [this] { RefreshBuffTime(); });
    }

    void AddProp(const ShopIncomePropConfigModel& prop) const
    {
        const bool hasCoins = Managers().HasKitchen();
        auto& item = ResourceUtil::MakeItem(ResourceName::ShopPropItem, _Grid->Host(),
                                            {{"id", prop.PropId},
                                             {"picture", fmt::format("income/prop_{}", prop.PropId)},
                                             {"key", prop.Name},
                                             {"cash", fmt::format("x{}", prop.CashBonus)},
                                             {"coins", hasCoins ? fmt::format("x{}", prop.KitchenBonus) : ""},
                                             {"free", prop.Price == 0 ? "1" : "0"}});
        // The && matters in both callbacks: when the controller refuses, Celebrate is not reached
        // and the false goes back to the caller.
        item.Get<ShopGoods>()->Init(
            {.Offer = ShopIncomePropController::OfferOf(prop),
             .Video = ShowAdPlace::IncomeProp,
             .Page = PageFrom::profitbonus,
             .Task = DailyTaskType::GetIncomeTimes,
             .Held = HeldIncomeProps::Instance(),
             .PropId = prop.PropId,
             .Buy = [&prop](bool byVideo) { return Boost().GetReward(prop, byVideo) && Celebrate(prop); },
             .Use = [&prop] { return Boost().UseProp(prop) && Celebrate(prop); }});
    }

    void RefreshBuffTime() const
    {
        static const auto sun = engine::Color::Parse("sun");
        static const auto lilac = engine::Color::Parse("lilac");
        const auto left = Boost().BuffCountDown();
        _TimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(left)));
        // At 0 seconds left the label is lilac, from 1 on it has the colour of the sun.
        _TimeLabel->SetColor(left > 0 ? sun : lilac);
    }
};
COMPONENT(ShopIncomePropContent)

} // namespace

} // namespace game
