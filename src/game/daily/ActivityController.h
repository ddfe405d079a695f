// The points that tasks of the day bring. They count towards the day and towards the week, each with tiers of its own
// that pay once. The day's tiers are its grades as well.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "config/TaskRecords.h"
#include "foundation/saves/CustomPrefsController.h"
#include "game/money/RewardPlace.h"

namespace game
{

enum class MessageName : int;

struct ActivitySaveModel
{
    int Time = 1; // the server's day of the week, or its week
    int Activity = 0;
    JSON_RECORD(ActivitySaveModel, Time, Activity)
};

struct ActivityRewardSaveModel
{
    int Id = 0;
    bool Reward = false; // it has paid
    JSON_RECORD(ActivityRewardSaveModel, Id, Reward)
};

class ActivityBaseController
{
public:
    const game::ActivitySaveModel& ActivitySaveModel() const { return model; }
    const std::vector<ActivityConfig>& Tiers() const { return tiers; }
    int TotalActivity() const { return tiers.back().ActiveScore; } // of the last tier

    void AddActivity(int points);
    void ResetActivity(int time); // a new day, or a new week

    bool CanGetReward(std::size_t tier) const;
    bool ClaimedActivityReward(std::size_t tier) const { return rewards.at(tier).Reward; }
    std::optional<std::size_t> RewardedTier() const; // the first that can pay
    bool HasReward() const { return RewardedTier().has_value(); }
    void GetActivityReward(std::size_t tier);

protected:
    // What the day and the week have each for itself.
    struct Kind
    {
        Slot<std::string>& Model;
        Slot<std::string>& Rewards;
        game::RewardPlace RewardPlace;
        std::string_view LogEvent;
        void (*Report)(std::string_view id, std::string_view rewards);
        MessageName Claimed;
    };
    ActivityBaseController(const Kind& kind, std::vector<ActivityConfig> tiers);

private:
    void FillRewards(); // one for each tier
    void Save() const;

    const Kind kind;
    const std::vector<ActivityConfig> tiers;
    game::ActivitySaveModel model;
    std::vector<ActivityRewardSaveModel> rewards;
};

class DailyActivityController : public ActivityBaseController
{
public:
    DailyActivityController();

    int GetRatingRate(std::size_t tier) const;
    int CurrentRating() const; // that of the highest tier reached
    static std::string_view GetRatingScoreFromRate(int rate);
};

class WeeklyActivityController : public ActivityBaseController
{
public:
    WeeklyActivityController();
};

} // namespace game
