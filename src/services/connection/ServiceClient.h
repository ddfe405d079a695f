// What can be asked of the service library's server, one function a question. The first argument is the player's id
// there (CommonDataManager::UserID). One of the two functions is called in a later frame; neither when a question makes
// no sense, such as one about an event without an id.
//
// The events and leaderboards that the player sees come from the game server: see net/Client.h.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "net/NetworkManager.h"
#include "services/connection/ServiceRecords.h"

namespace game::ServiceClient
{

using OnReply = NetworkManager::OnSuccess; // with the reply as it came
using OnFail = NetworkManager::OnFail;
// With the reply, too. None: it is something else.
template <class T> using Answer = std::function<void(const std::optional<T>&, const std::string& reply)>;

// Settings from afar, and the daily signature
void CheckIn(OnReply onSuccess, OnFail onFail = {});
void SignQuest(OnReply onSuccess, OnFail onFail = {});
void SendSignFinish(int signType, OnReply onSuccess, OnFail onFail = {});

// The player
void Login(const std::string& userId, OnReply onSuccess, OnFail onFail = {});
void LoginAfterFetchDeviceInfo(const std::string& userId, OnReply onSuccess, OnFail onFail = {});
void PostBindSNS(const std::string& userId, const std::string& network, const std::string& token,
                 Answer<SocialProfile> onSuccess, OnFail onFail = {});
void PostLocalGroup(const std::string& userId, OnReply onSuccess, OnFail onFail = {});
void PostRename(const std::string& userId, const std::string& name, OnReply onSuccess, OnFail onFail = {});
void PostAttribution(const std::string& userId, const Json& conversion, OnReply onSuccess, OnFail onFail = {});
void UpdateUserVipStatus(const std::string& userId, int vipUser, OnReply onSuccess, OnFail onFail = {});
void UpdateUserRateUs(const std::string& userId, int rateUs, OnReply onSuccess, OnFail onFail = {});
void UpdateUserHasSocialLogin(const std::string& userId, int hasLogin, OnReply onSuccess, OnFail onFail = {});
void UpdateUserBadgeClothList(const std::string& userId, const std::string& badges, const std::string& clothes,
                              OnReply onSuccess, OnFail onFail = {});
void SyncUserInfo(const std::string& userId, OnReply onSuccess, OnFail onFail = {});

struct DiamondChangeAction
{
    std::string reason;
    int diamond_count_change = 0;
    std::int64_t timestamp = 0;
    JSON_RECORD(DiamondChangeAction, reason, diamond_count_change, timestamp)
};
void DiamondUpdate(const std::string& userId, const std::vector<DiamondChangeAction>& changes,
                   Answer<DiamondInfo> onSuccess, OnFail onFail = {});

// Events
void QueryEvent(const std::string& userId, Answer<EventFeed> onSuccess, OnFail onFail = {});
void QueryLeaderboard(const std::string& userId, const std::string& eventId, Answer<LeaderboardOutputModel> onSuccess,
                      OnFail onFail = {});
void ClaimReward(const std::string& userId, const std::string& eventId, Answer<RewardOutputModel> onSuccess,
                 OnFail onFail = {});
void PostUserScore(const std::string& userId, const std::string& eventId, double number, int unit, OnReply onSuccess,
                   OnFail onFail = {});

// One of two halves of all devices, always the same for one: "group_0" or "group_1".
std::string LocalGroup(std::string_view deviceId);

} // namespace game::ServiceClient
