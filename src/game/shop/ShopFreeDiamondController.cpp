#include "game/shop/ShopFreeDiamondController.h"

#include "config/CsvConfigManager.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/TimeManager.h"
#include "foundation/TimeUtil.h"
#include "game/building/GameStateManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

const ShopConfig& Config()
{
    return CsvConfigManager::Instance().CommonConfig().ShopConfig;
}

bool IsOfToday(const FreeDiamondSaveModel& model)
{
    return TimeUtil::IsSameDay(model.LastRewardTime, TimeManager::CurrentUtcSeconds());
}

} // namespace

ShopFreeDiamondController::ShopFreeDiamondController()
    : saveModel(CommonDataHandle::Instance().FreeDiamondSaveStr.GetJson<FreeDiamondSaveModel>())
{
    if (!IsOfToday(saveModel))
        saveModel = {}; // nobody is told before there is somebody to ask
}

int ShopFreeDiamondController::FreeMaxNumOneDay() const
{
    return GameStateManager::Instance().IsInCN() ? Config().FreeCNDiamondMaxNumOneDay
                                                 : Config().FreeDiamondMaxNumOneDay;
}

int ShopFreeDiamondController::FreeDiamondNum() const
{
    return GameStateManager::Instance().IsInCN() ? Config().FreeCNDiamondNum : Config().FreeDiamondNum;
}

std::int64_t ShopFreeDiamondController::FreeCountDown()
{
    if (!CanGetReward())
        CheckTime();
    const auto now = TimeManager::CurrentUtcSeconds();
    return CanGetReward() ? 0 : TimeUtil::GetTomorrowBeginUTCSeconds(now) - now;
}

void ShopFreeDiamondController::GetFreeReward()
{
    RewardViewUtil::ShowRewardView({.Type = RewardType::Currency,
                                    .Id = static_cast<int>(CurrencyType::Diamond),
                                    .Num = static_cast<double>(FreeDiamondNum())},
                                   RewardPlace::ShopFreeDiamond);
    saveModel.LastRewardTime = TimeManager::CurrentUtcSeconds();
    ++saveModel.RewardNum;
    SaveModel();
    MessageManager::Instance().SendMessage(MessageName::FreeDiamondFrequencyChange);
}

void ShopFreeDiamondController::CheckTime()
{
    if (IsOfToday(saveModel))
        return;
    saveModel = {};
    SaveModel();
    MessageManager::Instance().SendMessage(MessageName::FreeDiamondFrequencyChange);
}

void ShopFreeDiamondController::SaveModel() const
{
    CommonDataHandle::Instance().FreeDiamondSaveStr.SetJson(saveModel);
}

} // namespace game
