/*
 * Turns the JSON of the server's replies into records, member by member, under the server's own
 * names. The readers nest: a feed is read through its events, an event through its ranges of
 * ranks, and a range through its rewards, as the JSON library picks each from_json by the type to
 * be filled. The readers of the profile and of the diamonds throw when "user" is missing;
 * elsewhere a missing member leaves the start value.
 */
#include "services/connection/ServiceRecords.h"

#include "foundation/OutsideText.h"

namespace game::ServiceClient
{

// The profile is a text that holds JSON of its own.
void from_json(const Json& json, SocialProfile& profile)
{
    // Both at and get_ref throw when a member is missing or is no text, so such a reply never
    // passes for a profile with empty fields.
    const auto inner = FromOutside(json.at("user").at("sns_profile").get_ref<const std::string&>());
    ReadMember(inner, "name", profile.Name);
    profile.Name = OutsideText::Name(profile.Name);
    // The address lies two levels down, as in {"picture": {"data": {"url": ...}}}; without them
    // Url stays empty.
    if (const auto& picture = MemberOf(MemberOf(inner, "picture"), "data"); !picture.is_null())
        ReadMember(picture, "url", profile.Url);
}

void from_json(const Json& json, DiamondInfo& info)
{
    const auto& user = json.at("user");
    ReadMember(user, "user_id", info.user_id);
    ReadMember(user, "diamond", info.diamond);
}

void from_json(const Json& json, RewardModel& reward)
{
    ReadMember(json, "reward_type", reward.RewardType);
    ReadMember(json, "reward_detail", reward.RewardDetail);
}

void from_json(const Json& json, RewardOutputModel& output)
{
    ReadMember(json, "reward", output.RewardModelList);
    const auto& record = MemberOf(json, "user_record");
    // The record counts only together with a reward: with "rank" 3 but "reward" null, Rank stays 0
    // and the ids stay empty.
    if (MemberOf(json, "reward").is_null() || record.is_null())
        return;
    ReadMember(record, "rank", output.Rank);
    ReadMember(record, "score_number_part", output.ScoreNum);
    ReadMember(record, "score_unit_part", output.ScoreUnit);
    ReadMember(record, "event_id", output.EventID);
    ReadMember(record, "has_got_reward", output.HasGotReward);
    ReadMember(record, "user_id", output.UserID);
}

void from_json(const Json& json, EventRewardConfigModel& range)
{
    ReadMember(json, "floor_rank", range.FloorRank);
    ReadMember(json, "upper_rank", range.UpperRank);
    ReadMember(json, "reward", range.RewardList);
}

void from_json(const Json& json, EventOutputModel& event)
{
    ReadMember(json, "event_id", event.EventId);
    ReadMember(json, "start_timestamp", event.StartTimestamp);
    ReadMember(json, "deadline_timestamp", event.DeadlineTimestamp);
    // The server counts in milliseconds, the record in whole seconds: 1700000000999 becomes
    // 1700000000. A missing time stays 0.
    event.StartTimestamp /= 1000;
    event.DeadlineTimestamp /= 1000;
    if (const auto& rewards = MemberOf(json, "reward_config"); !rewards.is_null())
        ReadMember(rewards, "reward_list", event.RewardList);
    ReadMember(json, "title", event.Title);
    ReadMember(json, "desc", event.Desc);
    ReadMember(json, "status", event.Status);
}

void from_json(const Json& json, EventFeed& feed)
{
    ReadMember(json, "current_event", feed.current);
    ReadMember(json, "finished_event", feed.finished);
}

void from_json(const Json& json, LeaderboardUserInfo& user)
{
    ReadMember(json, "user_id", user.UserID);
    ReadMember(json, "user_name", user.UserName);
    // Has to follow the read, as it replaces the name just read with what OutsideText makes of it.
    user.UserName = OutsideText::Name(user.UserName);
    ReadMember(json, "picture_url", user.PictureUrl);
    ReadMember(json, "rank", user.Rank);
    ReadMember(json, "score_number_part", user.ScoreNumber);
    ReadMember(json, "score_unit_part", user.ScoreUnit);
    ReadMember(json, "vip_user", user.VipLevel);
}

void from_json(const Json& json, LeaderboardOutputModel& board)
{
    ReadMember(json, "top_list", board.TopList);
    ReadMember(json, "nearby_list", board.NearbyList);
    ReadMember(json, "total_player_count", board.TotalPlayCount);
    ReadMember(json, "user_rank", board.UserRank);
}

} // namespace game::ServiceClient
