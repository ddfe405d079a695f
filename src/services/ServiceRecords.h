// What the service library's server answers, as the game uses it. What a reply lacks keeps its start value.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/Json.h"

namespace game::ServiceClient
{

struct SocialProfile
{
    std::string Name;
    std::string Url; // of the picture
};
void from_json(const Json& json, SocialProfile& profile);

struct DiamondInfo
{
    std::string user_id;
    int diamond = 0;
};
void from_json(const Json& json, DiamondInfo& info);

struct RewardModel
{
    std::string RewardType, RewardDetail;
};
void from_json(const Json& json, RewardModel& reward);

// The player's own part in an event, with what it earned.
struct RewardOutputModel
{
    std::vector<RewardModel> RewardModelList;
    int Rank = 0;
    std::string ScoreNum, ScoreUnit;
    std::string EventID, UserID;
    int HasGotReward = 0;
};
void from_json(const Json& json, RewardOutputModel& output);

struct EventRewardConfigModel
{
    int FloorRank = 0, UpperRank = 0;
    std::vector<RewardModel> RewardList;
};
void from_json(const Json& json, EventRewardConfigModel& range);

struct EventOutputModel
{
    std::string EventId;
    std::int64_t StartTimestamp = 0, DeadlineTimestamp = 0; // seconds since 1970
    std::vector<EventRewardConfigModel> RewardList;
    std::string Title, Desc, Status;

    bool IsOnGoing() const { return Status == "ongoing"; }
};
void from_json(const Json& json, EventOutputModel& event);

struct EventFeed
{
    std::optional<EventOutputModel> current, finished;
};
void from_json(const Json& json, EventFeed& feed);

struct LeaderboardUserInfo
{
    std::string UserID, UserName, PictureUrl;
    int Rank = 0;
    std::string ScoreNumber, ScoreUnit;
    int VipLevel = 0;
};
void from_json(const Json& json, LeaderboardUserInfo& user);

struct LeaderboardOutputModel
{
    std::vector<LeaderboardUserInfo> TopList, NearbyList;
    std::int64_t TotalPlayCount = 0, UserRank = 0;
};
void from_json(const Json& json, LeaderboardOutputModel& board);

} // namespace game::ServiceClient
