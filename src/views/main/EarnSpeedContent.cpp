// What the player earns in a second: cash with the businesses that have customers or, in front of the kitchen, coins.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/SingletonManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

namespace
{

// The first foods earn less than a coin.
std::string SmallToo(const BigNumber& amount)
{
    return amount < 10 ? fmt::format("{:.1f}", amount / BigNumber(1)) : amount.ToString();
}

class EarnSpeedContent final : public ItemBase
{
    engine::Ref<engine::Label> _CashPerProfitLabel, _CoinPerProfitLabel;
    FIELDS(_CashPerProfitLabel, _CoinPerProfitLabel)

    BigNumber cash; // as it is shown
    engine::RoutineId falling;

    void OnItemInit() override
    {
        UpdateProfits();
        UpdateKitchenState();
        using enum MessageName;
        On({UnlockNewBusiness, LevelUpBusiness, BiCustomerStateChange, EffectsChange, LanguageChange, AddFood,
            MergeFood, RemoveFood},
           [this] { UpdateProfits(); });
        On(SwitchKitchenShowState, [this] { UpdateKitchenState(); });
    }

    void UpdateProfits()
    {
        auto& managers = Managers();
        const auto present = managers.BiDataManager().GetOngoingTotalProfitPerSec(managers.CustomerManager());
        if (present > 0)
        {
            StopRoutine(std::exchange(falling, {}));
            cash = present;
        }
        else if (!falling)
        {
            falling = StartRoutine(FallToNothing());
        }
        ShowCash();
        if (managers.HasKitchen())
            LocalizationUtil::SetLabel(*_CoinPerProfitLabel,
                                       SmallToo(managers.FoodDataManager().GetTotalProfitPerSec()));
    }

    // When the last guest has paid, the next one is often on the way.
    engine::Routine FallToNothing()
    {
        co_await engine::Seconds{1};
        cash = 0;
        ShowCash();
    }

    void ShowCash() const { LocalizationUtil::SetLabel(*_CashPerProfitLabel, cash.ToString()); }

    void UpdateKitchenState() const
    {
        const bool inKitchen = KitchenViewUtil::KitchenShown();
        _CoinPerProfitLabel->Host().SetActive(inKitchen);
        _CashPerProfitLabel->Host().SetActive(!inKitchen);
    }
};
COMPONENT(EarnSpeedContent)

} // namespace

} // namespace game
