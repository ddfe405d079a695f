/*
 * Gets boxes to the player in two ways, by an offer of the shop or from the held ones, and both
 * end in ShopBoxRewardUtil::GetShopBoxReward. Payment or use always comes first, and a refusal
 * there opens nothing.
 */
#include "game/shop/ShopBoxController.h"

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/boosts/HeldProps.h"
#include "game/collections/CardManager.h"
#include "game/features/Features.h"
#include "game/SingletonManager.h"

namespace game::ShopBoxController
{

ShopOffer OfferOf(const ShopBoxConfigModel& box)
{
    const auto& config = CsvConfigManager::Instance().CommonConfig().ShopConfig;
    // Both kinds of box share the free times of DeBox, but each has its own free cost and purpose.
    const bool isOfFloors = box.BoxType == BoxType::BiCardBox;
    return {box.Price, isOfFloors ? config.FreeBiCardBoxCost : config.FreeDirectorBoxCost, FreeTimesType::DeBox,
            isOfFloors ? Purpose::BusinessBox : Purpose::DirectorBox};
}

bool AreOfUse()
{
    return Features::Instance().IsOpen(Feature::Collection) &&
           !Managers().CardManager().IsEverybodyAtTop(LiveGame::Instance().CurrentSceneId());
}

bool FreeBoxReady()
{
    return Features::Instance().IsOpen(Feature::Collection) &&
           FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::DeBox);
}

bool GetBoxReward(const ShopBoxConfigModel& box, bool byVideo)
{
    // An empty box is refused before Take is called, so nothing is paid for it.
    if (box.BoxInfo.empty() || !OfferOf(box).Take(byVideo))
        return false;
    // Only boxes with a price of 0 are counted, each kind with its own number and time of the last
    // one. A priced box taken by video leaves both alone.
    if (box.Price == 0)
    {
        auto& saved = CommonDataHandle::Instance();
        const bool isOfFloors = box.BoxType == BoxType::BiCardBox;
        auto& taken = isOfFloors ? saved.FreeRewardBiCardBoxNum : saved.FreeRewardDirectorBoxNum;
        taken.Set(taken.Get() + 1);
        (isOfFloors ? saved.LastGetFreeShopBiCardBoxTime : saved.LastGetFreeShopDirectorBoxTime)
            .Set(TimeManager::CurrentUtcSeconds());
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
