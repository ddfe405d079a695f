/*
 * Counts the free diamond gifts of a day in a saved model and promises each to the player through
 * RewardViewUtil. BeginDay clears the count when the day changes, both at construction and on the
 * tick. The limit and the size of a gift come from the config, with separate values when IsInCN is
 * true.
 */
#include "game/shop/ShopFreeDiamondController.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/GameDay.h"
#include "game/building/GameStateManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

const ShopConfig& Config()
{
    return CsvConfigManager::Instance().CommonConfig().ShopConfig;
}

} // namespace

ShopFreeDiamondController::ShopFreeDiamondController()
    : saveModel(CommonDataHandle::Instance().FreeDiamondSaveStr.GetJson<FreeDiamondSaveModel>()),
      tick(
          [this]
          {
              // Only a change of day during play is announced; the one found by the constructor
              // below is not.
              if (BeginDay())
                  MessageManager::Instance().SendMessage(MessageName::FreeDiamondFrequencyChange);
          })
{
    BeginDay();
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

std::int64_t ShopFreeDiamondController::FreeCountDown() const
{
    // New gifts come with the next game day, so the wait is what is left of this one.
    return CanGetReward() ? 0 : GameDay::Instance().SecondsLeft();
}

void ShopFreeDiamondController::GetFreeReward()
{
    // The limit isn't checked here: callers must ask CanGetReward first, or the count goes past
    // it.
    RewardViewUtil::ShowRewardView(RewardInfoUtil::Diamonds(FreeDiamondNum()), RewardPlace::ShopFreeDiamond);
    saveModel.LastRewardTime = TimeManager::CurrentUtcSeconds();
    ++saveModel.RewardNum;
    SaveModel();
    BehaviourEventHelper::GetFreeDiamondReward();
    // Sent after the count has changed, so that listeners read the new number.
    MessageManager::Instance().SendMessage(MessageName::FreeDiamondFrequencyChange);
}

bool ShopFreeDiamondController::BeginDay()
{
    const int today = GameDay::Instance().Today();
    if (saveModel.Day == today)
        return false;
    // Replaces the whole model, so LastRewardTime and RewardNum both go back to 0. It is saved at
    // once, and further calls on the same day return false.
    saveModel = {.Day = today};
    SaveModel();
    return true;
}

void ShopFreeDiamondController::SaveModel() const
{
    CommonDataHandle::Instance().FreeDiamondSaveStr.SetJson(saveModel);
}

} // namespace game
