// What the service library's server answers, as the game uses it. What a reply lacks keeps its start value.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/Json.h"

namespace game::ServiceClient
{

// The player, with the settings from afar.
struct UserRecord
{
    std::string UserID, UserName;
    // "group" and "GroupID" are two members of the reply, and neither is derived from the other.
    int Gold = 0, group = 0;
    std::string countryCode;
    int GroupID = 0;
    JSON_RECORD(UserRecord, UserID, UserName, Gold, group, countryCode, GroupID)
};

// Settings from afar that the games of the service library share.
struct GameTuning
{
    int Gift_Limit = 99, Gift_Rate_Down = 120, Gift_Rate_Up = 150, gift_Show_Time = 30;
    int Dial_Limit = 999, Dial_Rate_Down = 15, Dial_Rate_Up = 30, Dial_Show_Time = 15;
    int InterstitialAd_Limit = 30, InterstitialAd_POP = 5;
    int rateApp_Limit = 1, rateApp_POP = 7;
    int dayFreeGoldCount = 5;
    bool m_ShowRewardInInterstitial = true, ShowTry = false, showBanner = true;
    // These spellings are also the keys looked for in the reply. Under another one,
    // m_nUnlcokActivity would miss the server's value and stay 100.
    int pushOpenScreenLockLevel = 8, m_nUnlockSign = 10, m_nUnlockAchievement = 30, m_nUnlockGlobalAndFriandRank = 50,
        m_nUnlcokActivity = 100, m_nUnlockSuperPainter = 70, m_nUnlockCashChallenge = 8;
    JSON_RECORD(GameTuning, Gift_Limit, Gift_Rate_Down, Gift_Rate_Up, gift_Show_Time, Dial_Limit, Dial_Rate_Down,
                Dial_Rate_Up, Dial_Show_Time, InterstitialAd_Limit, InterstitialAd_POP, rateApp_Limit, rateApp_POP,
                dayFreeGoldCount, m_ShowRewardInInterstitial, ShowTry, showBanner, pushOpenScreenLockLevel,
                m_nUnlockSign, m_nUnlockAchievement, m_nUnlockGlobalAndFriandRank, m_nUnlcokActivity,
                m_nUnlockSuperPainter, m_nUnlockCashChallenge)
};

struct SocialProfile
{
    std::string Name;
    std::string Url; // of the picture
};
// Declared beside its type and in the same namespace, because that is where the JSON library looks
// for it wherever a reply is read.
void from_json(const Json& json, SocialProfile& profile);

struct DiamondInfo
{
    std::string user_id;
    // Also 0 when the reply has a "user" without "diamond", so 0 alone doesn't prove an empty
    // purse.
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
    // Stays 0 when the reply lacks the reward or the player's record.
    int Rank = 0;
    // Kept as the texts of the reply, while PostUserScore sends the same two parts as numbers.
    std::string ScoreNum, ScoreUnit;
    std::string EventID, UserID;
    int HasGotReward = 0;
};
void from_json(const Json& json, RewardOutputModel& output);

// A range of ranks with the rewards they share. Both ends are kept as sent, without putting them
// in order.
struct EventRewardConfigModel
{
    int FloorRank = 0, UpperRank = 0;
    std::vector<RewardModel> RewardList;
};
void from_json(const Json& json, EventRewardConfigModel& range);

struct EventOutputModel
{
    std::string EventId;
    // The reply's milliseconds are read into these before they are divided, and 1700000000000
    // would not fit 32 bits.
    std::int64_t StartTimestamp = 0, DeadlineTimestamp = 0; // seconds since 1970
    std::vector<EventRewardConfigModel> RewardList;
    std::string Title, Desc, Status;

    // Goes by the server's word alone: the times are not compared with the clock, and a missing
    // status counts as not ongoing.
    bool IsOnGoing() const { return Status == "ongoing"; }
};
void from_json(const Json& json, EventOutputModel& event);

struct EventFeed
{
    // Either one is empty when the reply lacks it, so look before use.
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

// The two lists are copied as they come; a player who is in both is not taken out of either.
struct LeaderboardOutputModel
{
    std::vector<LeaderboardUserInfo> TopList, NearbyList;
    std::int64_t TotalPlayCount = 0, UserRank = 0;
};
void from_json(const Json& json, LeaderboardOutputModel& board);

} // namespace game::ServiceClient
