/*
 * Fills the task, bonus, activity and rank records from table rows, and looks up the rewards that
 * tasks name by id. Reward texts are stored unread; a KeptReward works its text out once, while
 * RewardsOf does so at each call.
 */
#include "config/TaskRecords.h"

#include "config/CSVRecord.h"

namespace game
{

void TaskConfigModel::Read(const CSVRecord& row)
{
    row("milestone_num", MilestoneNum)("rewardID", RewardIds);
}

void RewardInfoModel::Read(const CSVRecord& row)
{
    // Two columns can carry the id, and both fill the same field.
    row("rewardID", RewardId)("kitchen_task_reward", RewardId)("reward_info", RewardInfo);
}

std::vector<RewardModel> RewardsOf(const std::vector<std::string>& ids,
                                   const Dictionary<std::string, RewardInfoModel>& rewards)
{
    std::vector<RewardModel> found;
    for (const auto& id : ids)
    {
        // An id without a row is left out, so the result can be shorter than ids; order and
        // repeats are kept. A range such as "5|8" is drawn again at each call.
        if (const auto reward = rewards.find(id); reward != rewards.end())
            found.push_back(reward->second.RewardModel());
    }
    return found;
}

void EventTaskConfigModel::Read(const CSVRecord& row)
{
    row("stage_id", TaskId)("stage_reward", RewardInfo).Amount("cash", "unit", TargetNumber);
}

void EventProfitModel::Read(const CSVRecord& row)
{
    row("food_num", Num)("add_profit", Profit);
    // The table holds percent: 25 becomes 0.25.
    Profit /= 100;
}

void DailyBonusConfig::Read(const CSVRecord& row)
{
    row("time", Day)("bonus_ID", BonusId)("bonus_info", BonusInfo);
    row("subscribe_bonus_info", VipBonusInfo)("extra_reward", ExtraRewardInfo);
}

void DailyTaskConfig::Read(const CSVRecord& row)
{
    // The id is also the key, and a repeated one makes ReadTable fail.
    row("daily_task_ID", TaskId)("daily_task_type", TaskType)("parametr", TargetNum);
    row("daily_task_dec", TaskDis)("active_score", ActiveScore)("daily_task_reward", RewardInfo);
}

void DailyActivityConfig::Read(const CSVRecord& row)
{
    row("ID", Id)("rate", Rate)("daily_active_score", ActiveScore)("daily_active_score_reward", RewardInfo);
}

void WeeklyActivityConfig::Read(const CSVRecord& row)
{
    row("ID", Id)("week_active_score", ActiveScore)("week_active_score_reward", RewardInfo);
}

void RankRewardModel::Read(const CSVRecord& row)
{
    row("season", Season)("rank1_diamond", Rank1Diamond)("rank2_diamond", Rank2Diamond)("rank3_diamond", Rank3Diamond);
}

void EventRankRewardModel::Read(const CSVRecord& row)
{
    row("rank_min", MinRank)("rank_max", MaxRank)("rank_reward", RewardInfo);
}

} // namespace game
