#include "game/shop/ShopBoxController.h"

#include "config/CsvConfigManager.h"
#include "foundation/CommonDataHandle.h"
#include "game/boosts/HeldProps.h"

namespace game::ShopBoxController
{

ShopOffer OfferOf(const ShopBoxConfigModel& box)
{
    return {box.Price, CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeDirectorBoxCost, FreeTimesType::DeBox,
            Purpose::DirectorBox};
}

bool GetBoxReward(const ShopBoxConfigModel& box, bool byVideo)
{
    if (box.BoxInfo.empty() || !OfferOf(box).Take(byVideo))
        return false;
    if (box.Price == 0)
    {
        auto& saved = CommonDataHandle::Instance();
        saved.FreeRewardDirectorBoxNum.Set(saved.FreeRewardDirectorBoxNum.Get() + 1);
        saved.LastGetFreeShopDirectorBoxTime.Set(TimeManager::CurrentUtcSeconds());
    }
    ShopBoxRewardUtil::GetShopBoxReward(box);
    return true;
}

bool UseProp(const ShopBoxConfigModel& box)
{
    if (!HeldBoxes::Instance().UseProp(box.BoxId))
        return false;
    ShopBoxRewardUtil::GetShopBoxReward(box);
    return true;
}

} // namespace game::ShopBoxController
