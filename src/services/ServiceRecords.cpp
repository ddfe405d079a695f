/*
 * Fills the records from the server's JSON; the JSON library finds these from_json functions by
 * the type asked for, also for the elements of lists. Most members go through Read, which leaves
 * them as they are when the key is absent or null. A value of the wrong type throws and so fails
 * the whole record, nested ones included; ServiceTexts::Read turns that into an empty optional.
 */
#include "services/ServiceRecords.h"

namespace game::ServiceClient
{

namespace
{

// A null is as good as nothing.
template <class T> void Read(const Json& json, const char* key, T& member)
{
    // A JSON value that is not an object has no keys to find, so it leaves the member alone too.
    if (const auto found = json.find(key); found != json.end() && !found->is_null())
        member = found->get<T>();
}

} // namespace

// The profile is a text that holds JSON of its own.
void from_json(const Json& json, SocialProfile& profile)
{
    // Both keys are required, and the inner one must be a text; otherwise this throws.
    const auto inner = FromJsonText(json.at("user").at("sns_profile").get_ref<const std::string&>());
    Read(inner, "name", profile.Name);
    const Json::json_pointer picture("/picture/data/url");
    // The pointer walks three levels; if one is absent, Url stays empty.
    if (inner.contains(picture))
        profile.Url = inner.at(picture).get<std::string>();
}

void from_json(const Json& json, DiamondInfo& info)
{
    // The user must be there, but each of its members may be absent.
    const auto& user = json.at("user");
    Read(user, "user_id", info.user_id);
    Read(user, "diamond", info.diamond);
}

void from_json(const Json& json, RewardModel& reward)
{
    Read(json, "reward_type", reward.RewardType);
    Read(json, "reward_detail", reward.RewardDetail);
}

void from_json(const Json& json, RewardOutputModel& output)
{
    const auto record = json.find("user_record");
    // Without a reward the record is not read either, so even the rank keeps its start value.
    if (!json.contains("reward") || json.at("reward").is_null())
        return;
    Read(json, "reward", output.RewardModelList);
    // Rewards without a record are kept, with rank 0 and empty texts.
    if (record == json.end() || record->is_null())
        return;
    Read(*record, "rank", output.Rank);
    Read(*record, "score_number_part", output.ScoreNum);
    Read(*record, "score_unit_part", output.ScoreUnit);
    Read(*record, "event_id", output.EventID);
    Read(*record, "has_got_reward", output.HasGotReward);
    Read(*record, "user_id", output.UserID);
}

void from_json(const Json& json, EventRewardConfigModel& range)
{
    Read(json, "floor_rank", range.FloorRank);
    Read(json, "upper_rank", range.UpperRank);
    Read(json, "reward", range.RewardList);
}

void from_json(const Json& json, EventOutputModel& event)
{
    Read(json, "event_id", event.EventId);
    Read(json, "start_timestamp", event.StartTimestamp);
    Read(json, "deadline_timestamp", event.DeadlineTimestamp);
    // The server counts in milliseconds: 1700000000999 becomes 1700000000. An absent time stays 0.
    // This divides whatever the member holds, so the record has to be a fresh one.
    event.StartTimestamp /= 1000;
    event.DeadlineTimestamp /= 1000;
    // The list lies one level deeper, and its parent must be found before it can be read.
    if (const auto rewards = json.find("reward_config"); rewards != json.end() && !rewards->is_null())
        Read(*rewards, "reward_list", event.RewardList);
    Read(json, "title", event.Title);
    Read(json, "desc", event.Desc);
    Read(json, "status", event.Status);
}

void from_json(const Json& json, EventFeed& feed)
{
    // An absent or null event leaves the optional empty, which differs from an event with empty
    // fields.
    Read(json, "current_event", feed.current);
    Read(json, "finished_event", feed.finished);
}

void from_json(const Json& json, LeaderboardUserInfo& user)
{
    Read(json, "user_id", user.UserID);
    Read(json, "user_name", user.UserName);
    Read(json, "picture_url", user.PictureUrl);
    Read(json, "rank", user.Rank);
    Read(json, "score_number_part", user.ScoreNumber);
    Read(json, "score_unit_part", user.ScoreUnit);
    Read(json, "vip_user", user.VipLevel);
}

void from_json(const Json& json, LeaderboardOutputModel& board)
{
    // A single entry of the wrong type in either list fails the whole board.
    Read(json, "top_list", board.TopList);
    Read(json, "nearby_list", board.NearbyList);
    Read(json, "total_player_count", board.TotalPlayCount);
    Read(json, "user_rank", board.UserRank);
}

} // namespace game::ServiceClient
