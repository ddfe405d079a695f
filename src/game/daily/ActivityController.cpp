/*
 * Collects activity points and pays the reward of each tier once. The base class holds the points
 * and a claimed flag per tier, and writes both to their save slots after each change. The daily
 * and weekly classes differ in the Kind they pass, which names slots, events and message, and in
 * their table of tiers. Flags and tiers are matched by position, so the two lists must keep the
 * same length. The daily class also derives a letter grade from the tiers reached.
 */
#include "game/daily/ActivityController.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/rewards/RewardViewUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

template <class Config> std::vector<ActivityConfig> TiersOf(const std::vector<Config>& table)
{
    return {table.begin(), table.end()};
}

} // namespace

ActivityBaseController::ActivityBaseController(const Kind& kind, std::vector<ActivityConfig> tiers)
    : kind(kind),
      tiers(std::move(tiers)),
      model(kind.Model.GetJson<game::ActivitySaveModel>()),
      rewards(kind.Rewards.GetJson<std::vector<ActivityRewardSaveModel>>())
{
    FillRewards();
}

void ActivityBaseController::FillRewards()
{
    rewards.resize(tiers.size()); // the table may have grown since they were saved
    for (std::size_t i = 0; i < tiers.size(); ++i)
        rewards[i].Id = tiers[i].Id;
}

void ActivityBaseController::Save() const
{
    kind.Model.SetJson(model);
    kind.Rewards.SetJson(rewards);
}

void ActivityBaseController::AddActivity(int points)
{
    model.Activity += points;
    Save();
}

void ActivityBaseController::ResetActivity(int time)
{
    model = {.Time = time};
    // Resizing alone would keep the old flags. Emptying the list first makes FillRewards create
    // unclaimed entries.
    rewards.clear();
    FillRewards();
    Save();
}

bool ActivityBaseController::CanGetReward(std::size_t tier) const
{
    // The range check comes first because the claimed flag is read with at(), which throws for a
    // tier out of range.
    return tier < tiers.size() && model.Activity >= tiers[tier].ActiveScore && !ClaimedActivityReward(tier);
}

std::optional<std::size_t> ActivityBaseController::RewardedTier() const
{
    // With several tiers waiting, the lowest comes first; claiming it lets the next call find the
    // one after it.
    for (std::size_t i = 0; i < tiers.size(); ++i)
    {
        if (CanGetReward(i))
            return i;
    }
    return {};
}

void ActivityBaseController::GetActivityReward(std::size_t tier)
{
    if (!CanGetReward(tier))
        return;
    // The claim is stored before the reward is shown, so a second call for the same tier stops at
    // the check above and can't pay twice.
    rewards[tier].Reward = true;
    Save();
    RewardViewUtil::ShowRewardView(RewardInfoUtil::GetRewardModelList(tiers[tier].RewardInfo), kind.RewardPlace);
    const auto id = std::to_string(tiers[tier].Id);
    EventLogger::Instance().LogDayEvent(kind.LogEvent, id);
    kind.Report(id, tiers[tier].RewardInfo);
    MessageManager::Instance().SendMessage(kind.Claimed);
}

DailyActivityController::DailyActivityController()
    : ActivityBaseController({CommonDataHandle::Instance().DailyActivitySaveModel,
                              CommonDataHandle::Instance().DailyActivityRewards, RewardPlace::DailyBoxReward,
                              "active_socre_daily", // the name as it is known there
                              BehaviourEventHelper::GetDailyActivityReward, MessageName::GetDailyActivityReward},
                             TiersOf(CsvConfigManager::Instance().DailyActivityList()))
{
}

int DailyActivityController::GetRatingRate(std::size_t tier) const
{
    // Reads the daily table itself, with the same index as Tiers(), since that list was copied
    // from it in order. An index out of range throws.
    return CsvConfigManager::Instance().DailyActivityList().at(tier).Rate;
}

int DailyActivityController::CurrentRating() const
{
    int rating = 0;
    // The loop stops at the first tier not reached, so the scores must ascend. With tiers at 20,
    // 50 and 100, 60 points give the rate of the second; fewer than 20 give 0.
    for (std::size_t i = 0; i < Tiers().size() && ActivitySaveModel().Activity >= Tiers()[i].ActiveScore; ++i)
        rating = GetRatingRate(i);
    return rating;
}

std::string_view DailyActivityController::GetRatingScoreFromRate(int rate)
{
    constexpr std::string_view letters[] = {"C", "B", "A", "S", "SS", "SSS"};
    // Rate 0 is C and 5 is SSS; anything outside, such as -1 or 6, falls back to C.
    return rate >= 0 && rate < static_cast<int>(std::size(letters)) ? letters[rate] : letters[0];
}

WeeklyActivityController::WeeklyActivityController()
    : ActivityBaseController({CommonDataHandle::Instance().WeeklyActivitySaveModel,
                              CommonDataHandle::Instance().WeeklyActivityRewards, RewardPlace::WeeklyBoxReward,
                              "active_socre_week", BehaviourEventHelper::GetWeeklyActivityReward,
                              MessageName::GetWeeklyActivityReward},
                             TiersOf(CsvConfigManager::Instance().WeeklyActivityList()))
{
}

} // namespace game
