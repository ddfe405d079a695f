/*
 * Lets a box appear after a drawn wait, for a set time, and so on until the day's limit is
 * reached. UpdateTime runs on the tick and moves between waiting and showing; GetReward ends the
 * showing early and counts what was taken. The counters and the shown box are saved for each map,
 * while the wait lives only in this object. GetRewardModel draws without changing anything, so its
 * result must be kept and given to GetReward.
 */
#include "game/shop/RandomBoxController.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "foundation/time/GameDay.h"
#include "game/features/Features.h"
#include "game/rewards/RewardInfoUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

const RandomBoxConfig& Config()
{
    return CsvConfigManager::Instance().CommonConfig().RandomBoxConfig;
}

CurrencyType CurrencyOf(const RandomBoxModel& box)
{
    return static_cast<CurrencyType>(RewardInfoUtil::RewardCurrencyType(box.BoxInfo));
}

} // namespace

RandomBoxController::RandomBoxController()
    : map(LiveGame::Instance().CurrentSceneId()),
      model(SceneDataHandle::Of(map).RandomBoxSaveStr.GetJson<RandomBoxSaveModel>())
{
    // The wait must be set before the first update: with since and interval still 0, a box would
    // be due at once.
    Wait();
    UpdateTime();
}

void RandomBoxController::Wait()
{
    since = TimeManager::CurrentUtcSeconds();
    interval = RewardInfoUtil::DrawAmount(Config().IntervalString);
}

bool RandomBoxController::ReachMax() const
{
    return model.RewardTimes >= Config().MaxNumOneDay;
}

bool RandomBoxController::ShowingBox() const
{
    return Features::Instance().IsOpen(Feature::RandomBox) && model.ShowingBox && !ReachMax();
}

void RandomBoxController::UpdateTime()
{
    // Comes before the limit is looked at, or yesterday's count would still hold back today's
    // boxes.
    CheckDay();
    if (!Features::Instance().IsOpen(Feature::RandomBox) || ReachMax())
        return;
    const auto now = TimeManager::CurrentUtcSeconds();
    for (auto* begin : {&model.AppearTime, &since})
        *begin = std::min(*begin, now); // the clock may have been set back
    // A shown box leaves at AppearTime plus Duration, the next comes at since plus interval. Shown
    // at 1000 with a Duration of 60, it leaves at 1060.
    if (now < (model.ShowingBox ? model.AppearTime + Config().Duration : since + interval))
        return;
    model.ShowingBox = !model.ShowingBox;
    if (model.ShowingBox)
        model.AppearTime = now;
    else
        Wait();
    Save();
    MessageManager::Instance().SendMessage(MessageName::RandomBoxStateChange);
}

void RandomBoxController::CheckDay()
{
    const int today = GameDay::Instance().Today();
    // The new day is stored while it is compared, so the Save below writes it together with the
    // cleared counters.
    if (std::exchange(model.Day, today) == today)
        return;
    model.RewardTimes = model.RewardDiamondTimes = 0;
    Save();
}

RandomboxRewardModel RandomBoxController::GetRewardModel() const
{
    const auto& boxes = CsvConfigManager::Instance().RandomBoxModelList();
    // The last box of the list is drawn until FirstEnterRandomBox is set, whatever its weight and
    // the limits below. The flag is only read here.
    int drawn = static_cast<int>(boxes.size()) - 1; // a player's first one is always the same
    if (CommonDataHandle::Instance().FirstEnterRandomBox.Get())
    {
        const bool hasCoins = !IsEventSceneId(map);
        const bool hasDiamonds = model.RewardDiamondTimes < Config().MaxDiamondTimesOneDay;
        std::vector<RandomBody> bodies;
        // The index goes on for boxes that are left out too, because it must point into the full
        // list. If the middle one of three is left out, the bodies carry 0 and 2.
        for (int i = 0; const auto& box : boxes)
        {
            const auto currency = CurrencyOf(box);
            // Event scenes have no coins, and diamonds drop out once their own daily limit is
            // reached.
            if ((hasCoins || currency != CurrencyType::Coin) && (hasDiamonds || currency != CurrencyType::Diamond))
                bodies.push_back({box.Weight, i});
            ++i;
        }
        drawn = RandomUtil::GetRandomNumberByWeight(bodies);
    }
    const auto& box = boxes.at(static_cast<std::size_t>(drawn));
    return {RewardInfoUtil::GetRewardModel(box.BoxInfo), box.RandomBoxType};
}

void RandomBoxController::GetReward(const RandomboxRewardModel& reward)
{
    RewardInfoUtil::EarnRewardWithAnim(reward, RewardPlace::RandomBoxDiamond);
    model.ShowingBox = false;
    ++model.RewardTimes;
    if (reward.Currency() == CurrencyType::Diamond)
        ++model.RewardDiamondTimes;
    // Starts the next wait from the moment of taking, not from when the box would have left.
    Wait();
    Save();
    MessageManager::Instance().SendMessage(MessageName::RandomBoxStateChange);
}

void RandomBoxController::Save() const
{
    SceneDataHandle::Of(map).RandomBoxSaveStr.SetJson(model);
}

} // namespace game
