#include "game/shop/ShopSkipPropController.h"

#include "config/CsvConfigManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"

namespace game::ShopSkipPropController
{

ShopOffer OfferOf(const ShopSkipPropConfigModel& prop)
{
    return {prop.Price, CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeSkipPropPrice, FreeTimesType::Skip,
            Purpose::SkipProp};
}

Income IncomeOf(const ShopSkipPropConfigModel& prop)
{
    auto& managers = SingletonManager::Instance();
    const double seconds = prop.SkipTime;
    return {managers.BiDataManager().GetTotalProfitPerSec() * seconds,
            managers.HasKitchen() ? managers.FoodDataManager().GetTotalProfitPerSec() * seconds : BigNumber()};
}

} // namespace game::ShopSkipPropController
