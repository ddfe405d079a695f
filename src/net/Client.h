// What the game asks of its game server, one function a question. Answers come in a later frame, on the main thread:
//
//     Client::RequestDaily([this](const auto& state) { if (state) ... });
//
// Most questions are not even sent for a player whom the server doesn't know yet, and some have no answer when the
// request fails: a screen that waits needs a way out of its own.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "foundation/numbers/BigNumber.h"
#include "foundation/towns/SceneId.h"
#include "net/ClientBaseRequest.h"
#include "net/ServerRecords.h"

namespace game::Client
{

template <class T> using Answer = std::function<void(const std::optional<T>&)>; // none: the reply has no data
using Result = std::function<void(bool)>;                                       // false when the request fails, too

// The day's reward. No answer when the request fails.
void RequestDaily(Answer<DailyBonusServerModel> onSuccess);
void DailyCheckIn(const DailyBonusServerModel& state, bool extraReward, Result onSuccess);

// The members' reward of the day. None when the request fails.
void RequestVipCheckState(Answer<VipCheckInServerModel> onSuccess);
void CheckInVip(Result onSuccess);
void UpdateUserVipState(bool isMember, Result onSuccess);

// The server's day and week. No answer when the request fails.
void RequestTimeStamp(Answer<TimeServerModel> onSuccess);

void ChangeUserName(const std::string& name, Result onSuccess);
void ChangeUserAvatar(const std::string& id, Result onSuccess);

// Seasonal events; the id is that of the last one that the game knew, or empty. No answer when the request fails.
void RequestEvent(const std::string& eventId, Answer<NetworkEventOutputModel> onSuccess);
void PostEventScore(const BigNumber& cash, const std::string& eventId);

// The best of a leaderboard, and then whether the loading worked. Only the latter is told when the request fails.
void RequestEventRank(int rows, Answer<NetworkUserLeaderboard> onSuccess, Result onLoaded = {});
void RequestRank(SceneId map, int rows, Answer<NetworkUserLeaderboard> onSuccess, Result onLoaded = {});
void PostScore(const BigNumber& cash, const BigNumber& coins, SceneId map); // once there are both

// A reply that names no player, or an error, is no login.
void LoginServer(std::function<void()> onSuccess, std::function<void()> onFail);

// Whether this player gets what only some versions show; MessageName::UserTypeChange tells that it ended.
void QueryingUtype();

} // namespace game::Client
