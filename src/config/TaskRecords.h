// Rows of the tables behind tasks, daily bonuses, activity scores and leaderboards.
#pragma once

#include <string>
#include <vector>

#include "config/RewardModel.h"
#include "engine/core/Enum.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

class CSVRecord;

// A task of a map's chain, in the order of the table.
struct TaskConfigModel
{
    int MilestoneNum = 0;               // gold badges that it costs: one comes with each milestone
    std::vector<std::string> RewardIds; // of the map's task rewards

    void Read(const CSVRecord& row);
};

// A reward that the tasks of a map name by its id.
struct RewardInfoModel
{
    std::string RewardId;
    std::string RewardInfo;

    game::RewardModel RewardModel() const { return RewardInfoUtil::GetRewardModel(RewardInfo); }

    const std::string& Key() const { return RewardId; }
    void Read(const CSVRecord& row);
};

// Those of some ids, as far as there are any.
std::vector<RewardModel> RewardsOf(const std::vector<std::string>& ids,
                                   const Dictionary<std::string, RewardInfoModel>& rewards);

// A cash goal of a seasonal event.
struct EventTaskConfigModel : KeptReward
{
    static constexpr bool keysAreUnique = true;

    std::string TaskId;
    BigNumber TargetNumber;

    const std::string& Key() const { return TaskId; }
    void Read(const CSVRecord& row);
};

// What so many businesses of the event's own country add to the profit of its map.
struct EventProfitModel
{
    int Num = 0;
    float Profit = 0; // 0.25 for a quarter more

    void Read(const CSVRecord& row);
};

// Row n is day n. The texts are lists of rewards; DailyBonusManager gives everybody the members' one.
struct DailyBonusConfig
{
    int Day = 0;
    std::string BonusId;
    std::string BonusInfo;
    std::string VipBonusInfo;
    std::string ExtraRewardInfo;

    const std::string& CurBonusInfo(bool isMember) const { return isMember ? VipBonusInfo : BonusInfo; }

    void Read(const CSVRecord& row);
};

// The names are those of the tasks' icons.
NAMED_ENUM(DailyTaskType, UpgradeBuildings = 1, MergeFoodTimes, CostDiamond, CostCash, SpeedUpTimes,
           OpenDirectorBoxTimes, GetIncomeTimes, GetSkipTimes, GetRandomBoxTimes, UpgradeDirectorTimes, GetOfflineTimes,
           BuyFoodTimes, UnlockNewFood, FinishOrder)

struct DailyTaskConfig : KeptReward
{
    static constexpr bool keysAreUnique = true;

    int TaskId = 0;
    DailyTaskType TaskType{};
    std::string TaskDis;
    int TargetNum = 0;
    int ActiveScore = 0;

    std::string Key() const { return std::to_string(TaskId); }
    void Read(const CSVRecord& row);
};

// A step of the activity score.
struct ActivityConfig
{
    int Id = 0;
    int ActiveScore = 0;
    std::string RewardInfo;
};

struct DailyActivityConfig : ActivityConfig
{
    int Rate = 0; // grade shown for the step

    void Read(const CSVRecord& row);
};

struct WeeklyActivityConfig : ActivityConfig
{
    void Read(const CSVRecord& row);
};

// Diamonds for the best three of a season.
struct RankRewardModel
{
    int Season = 0;
    int Rank1Diamond = 0;
    int Rank2Diamond = 0;
    int Rank3Diamond = 0;

    int Key() const { return Season; }
    void Read(const CSVRecord& row);
};

// The reward for a range of ranks in an event, both ends included.
struct EventRankRewardModel : KeptReward
{
    int MinRank = 0;
    int MaxRank = 0;

    void Read(const CSVRecord& row);
};

} // namespace game
