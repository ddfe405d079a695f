/*
 * Leads a turn of the wheel from the draw to the reward window. StartSpin draws a prize by weight,
 * leaves it with PromisedRewards and holds the promise in turn; EndSpin passes that promise to the
 * window and clears it. The flag isLucky picks the prize list, the log entry and the reward place,
 * and CheckDay brings the lucky wheel back on a new day.
 */
#include "game/spin/SpinDataManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/GameDay.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

bool SpinDataManager::IsFreeToday()
{
    return CommonDataHandle::Instance().LastRewardFreeSpinDay.Get() != GameDay::Instance().Today();
}

const std::vector<SpinConfigModel>& SpinDataManager::Prizes() const
{
    const auto& tables = CsvConfigManager::Instance();
    return isLucky ? tables.FreeSpinConfigModelList() : tables.GoldSpinConfigModelList();
}

int SpinDataManager::SpinCost()
{
    return CsvConfigManager::Instance().CommonConfig().SpinCost;
}

const SpinConfigModel& SpinDataManager::GetSpinConfigModel() const
{
    std::vector<RandomBody> bodies;
    // The size before each push is the index of the prize, so the number drawn leads straight back
    // into the same list.
    for (const auto& prize : Prizes())
        bodies.push_back({prize.Weight, static_cast<int>(bodies.size())});
    return Prizes().at(static_cast<std::size_t>(RandomUtil::GetRandomNumberByWeight(bodies)));
}

const SpinConfigModel& SpinDataManager::StartSpin()
{
    EndSpin(); // of a former one that nobody has ended
    const auto& drawn = GetSpinConfigModel();
    const auto prize = drawn.RewardModel();
    EventLogger::Instance().LogMainEvent(isLucky ? "spin_info" : "gold_spin_info", fmt::format("{}", prize.Num));
    turn = PromisedRewards::Instance().Keep({prize}, isLucky ? RewardPlace::FreeSpin : RewardPlace::GoldSpin);
    if (isLucky)
    {
        // The day is used up as the turn starts, but isLucky stays true until EndSpin, so the
        // wheel does not change while it turns.
        auto& saved = CommonDataHandle::Instance();
        saved.LastRewardFreeSpinTime.Set(TimeManager::CurrentUtcSeconds());
        saved.LastRewardFreeSpinDay.Set(GameDay::Instance().Today());
    }
    return drawn;
}

void SpinDataManager::EndSpin()
{
    if (!turn)
        return;
    // The exchange empties turn before the window is asked for, so a second call stops at the test
    // above.
    WindowControlUtil::ShowWindow(WindowID::RewardView, *std::exchange(turn, {}));
    if (std::exchange(isLucky, false))
        MessageManager::Instance().SendMessage(MessageName::SpinStateChange);
}

void SpinDataManager::CheckDay()
{
    if (turn || isLucky || !IsFreeToday())
        return;
    isLucky = true;
    MessageManager::Instance().SendMessage(MessageName::SpinStateChange);
}

} // namespace game
