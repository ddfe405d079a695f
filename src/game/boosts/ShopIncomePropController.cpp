/*
 * Multiplies what a map earns while its RunningTime runs. Paying in the shop and using a held prop
 * both end in Lengthen with the prop's duration. OnTimeChange, the callback given to the
 * RunningTime, saves the model and announces the change.
 */
#include "game/boosts/ShopIncomePropController.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

const ShopIncomePropConfigModel& FirstProp()
{
    // The save holds only times and not which prop was used, so the first row speaks for all. The
    // table must have a row, as front of an empty list is undefined.
    return CsvConfigManager::Instance().ShopIncomePropConfigList().front();
}

} // namespace

ShopIncomePropController::ShopIncomePropController(SceneId map)
    : map(map),
      model(SceneDataHandle::Of(map).ShopIncomePropSaveStr.GetJson<ShopIncomeSaveModel>())
{
}

float ShopIncomePropController::CashBonus() const
{
    return InBuffState() ? FirstProp().CashBonus : 1;
}

float ShopIncomePropController::KitchenBonus() const
{
    return InBuffState() ? FirstProp().KitchenBonus : 1;
}

ShopOffer ShopIncomePropController::OfferOf(const ShopIncomePropConfigModel& prop)
{
    return {prop.Price, CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeIncomePropPrice,
            FreeTimesType::IncomeUp, Purpose::IncomeProp};
}

bool ShopIncomePropController::GetReward(const ShopIncomePropConfigModel& prop, bool byVideo)
{
    const auto offer = OfferOf(prop);
    if (!offer.Take(byVideo))
        return false;
    time.Lengthen(prop.Duration);
    // A prop with a table price of 0 taken without a video is reported with FreeIncomePropPrice
    // and still as free.
    BehaviourEventHelper::GetIncomePropReward(prop.Id, byVideo, byVideo ? 0 : offer.Price(), offer.IsFree());
    return true;
}

bool ShopIncomePropController::UseProp(const ShopIncomePropConfigModel& prop)
{
    if (!HeldIncomeProps::Instance().UseProp(prop.PropId))
        return false;
    time.Lengthen(prop.Duration);
    return true;
}

void ShopIncomePropController::OnTimeChange(bool stateChanged) const
{
    // Saved before the messages, so that no listener runs ahead of the save.
    SceneDataHandle::Of(map).ShopIncomePropSaveStr.SetJson(model);
    if (stateChanged)
        MessageManager::Instance().SendMessage(MessageName::ShopIncomePropBuffStateChange);
    MessageManager::Instance().SendMessage(MessageName::ShopIncomePropBuffTimeChange);
}

} // namespace game
