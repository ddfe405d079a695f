// What the game server's answers hold. Members are named as they are sent, but for a row of a leaderboard, which the
// screens use as it is.
#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "foundation/Json.h"
#include "foundation/OutsideText.h"

namespace game
{

struct DailyBonusServerModel
{
    int check_in_day = 0;        // the day of the calendar that is next, from 1
    bool checked_in = false;     // today's reward has been taken
    bool reward_special = false; // and so has the extra one
    JSON_RECORD(DailyBonusServerModel, check_in_day, checked_in, reward_special)
};

struct VipCheckInServerModel
{
    std::int64_t last_check_time = 0;
    bool can_get_reward = false;
    JSON_RECORD(VipCheckInServerModel, last_check_time, can_get_reward)
};

// The server's days and weeks: only whether they differ from earlier ones means something. -1: it did not say.
struct TimeServerModel
{
    int week_of_year = -1;
    int day_of_week = -1;
    std::int64_t time_stamp_milliseconds = 0;
    JSON_RECORD(TimeServerModel, week_of_year, day_of_week, time_stamp_milliseconds)
};

// Somebody's place on a leaderboard. The total is Number times 1000 to the power of Unit.
struct LeaderboardInfo
{
    std::string UserName;
    std::string Avatar; // its id
    std::string UserId;
    int Unit = 0;
    double Number = 0;
    int Rank = 0;

    friend void to_json(Json& json, const LeaderboardInfo& row)
    {
        json = {{"username", row.UserName}, {"avatar", row.Avatar}, {"uid", row.UserId},
                {"unit", row.Unit},         {"number", row.Number}, {"rank", row.Rank}};
    }
    friend void from_json(const Json& json, LeaderboardInfo& row)
    {
        ReadMember(json, "username", row.UserName);
        ReadMember(json, "avatar", row.Avatar);
        ReadMember(json, "uid", row.UserId);
        ReadMember(json, "unit", row.Unit);
        ReadMember(json, "number", row.Number);
        ReadMember(json, "rank", row.Rank);
        row.UserName = OutsideText::Name(row.UserName);
        row.Avatar = OutsideText::Id(row.Avatar);
        row.UserId = OutsideText::Id(row.UserId);
        row.Rank = std::max(row.Rank, 0); // nobody has a place below the first
    }
};

// Its first places, and the player's own.
struct Leaderboard
{
    std::vector<LeaderboardInfo> rows;
    std::optional<LeaderboardInfo> mine;
};

struct NetworkUserLeaderboard
{
    std::optional<std::vector<LeaderboardInfo>> score_rank_list; // by cash, the first places first
    std::optional<std::vector<LeaderboardInfo>> coin_rank_list;  // by coins; none for events
    std::optional<LeaderboardInfo> my_coin_rank, my_score_rank;
    JSON_RECORD(NetworkUserLeaderboard, score_rank_list, coin_rank_list, my_coin_rank, my_score_rank)
};

enum class EventStatus
{
    Waiting,
    OnGoing,
    Finished
};

// A seasonal event.
struct EventPojo
{
    std::string event_id;
    int theme_id = 0;
    std::int64_t start_time = 0; // milliseconds since 1970
    std::int64_t finish_time = 0;
    EventStatus status = EventStatus::Waiting;
    JSON_RECORD(EventPojo, event_id, theme_id, start_time, finish_time, status)
};

struct NetworkEventOutputModel
{
    std::optional<EventPojo> finished_event; // the one that was asked for, once it is over
    std::optional<EventPojo> current_event;  // runs now, or comes next
    std::optional<LeaderboardInfo> my_rank;  // in the finished event, for who took part
    JSON_RECORD(NetworkEventOutputModel, finished_event, current_event, my_rank)
};

} // namespace game
