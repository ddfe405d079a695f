/*
 * Puts the game's questions into ClientBaseRequests and turns the replies into what the callers'
 * callbacks take. Data, Failed and Post build the usual callbacks: the model read from the reply,
 * false for a failed request, and whether a posted change succeeded. IsKnown holds back many
 * questions while no uid is saved, and then no callback runs at all. LoginServer ends that state,
 * so it is sent without this check. Replies come after these functions have returned, so the
 * lambdas hold copies of the callbacks.
 */
#include "net/Client.h"

#include "engine/services/Device.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/GameConfigManager.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "net/UserBasicInfo.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game::Client
{

namespace
{

bool IsKnown()
{
    return !UserBasicInfo::GetUID().empty();
}

// The callback gets none when "data" is missing or is no object. The error_code isn't looked at
// here.
template <class T> auto Data(const Answer<T>& onSuccess)
{
    return [onSuccess](const RequestOutput& reply)
    {
        if (onSuccess)
            onSuccess(reply.GetModel<T>());
    };
}

auto Failed(const Result& onSuccess)
{
    return [onSuccess](const NetworkError&)
    {
        if (onSuccess)
            onSuccess(false);
    };
}

// The result is false in two cases: the request failed, or a reply came whose error_code isn't
// 200. Whether the player is known is left to the caller to check.
void Post(const std::string& route, const Json& body, const Result& onSuccess = {})
{
    const auto onReply = [onSuccess](const RequestOutput& reply)
    {
        if (onSuccess)
            onSuccess(reply.Success());
    };
    ClientBaseRequest{.method = "POST", .route = route, .body = ToJsonText(body)}.Request(onReply, Failed(onSuccess));
}

void Shorten(std::optional<std::vector<LeaderboardInfo>>& list, int rows)
{
    // Only cuts, since resize would otherwise fill up with blank rows: with rows = 10, a list of
    // 50 keeps its first 10 and a list of 3 stays as it is.
    if (list && list->size() > static_cast<std::size_t>(rows))
        list->resize(static_cast<std::size_t>(rows));
}

// The answer has no more rows than were asked for, whatever the server sends.
void AskForRanks(const std::string& route, int rows, const Answer<NetworkUserLeaderboard>& onSuccess,
                 const Result& onLoaded)
{
    // Neither callback runs in this case, not even onLoaded with false.
    if (!IsKnown())
        return;
    const auto onReply = [=](const RequestOutput& reply)
    {
        auto ranks = reply.GetModel<NetworkUserLeaderboard>();
        if (ranks)
        {
            Shorten(ranks->score_rank_list, rows);
            Shorten(ranks->coin_rank_list, rows);
        }
        if (onSuccess)
            onSuccess(ranks);
        // True means that a reply came, even if it held no ranks. It follows onSuccess, so the
        // rows have been handed over by then.
        if (onLoaded)
            onLoaded(true);
    };
    ClientBaseRequest{.route = route}.Request(onReply, Failed(onLoaded));
}

// As it is sent: with at most 15 digits.
double Digits(double number)
{
    // Writing and reading back drops the noise of binary fractions: 0.30000000000000004 becomes
    // 0.3.
    return ConvertUtils::Str2Double(fmt::format("{:.15g}", number));
}

// The server takes all players for those of one country and language.
Json LoginInput()
{
    // The uid is empty at a first login and is sent like that; a later login sends the saved one.
    // The device's one id fills both "gaid" and "android_id".
    const auto& device = engine::Device::Instance();
    const auto id = device.UniqueId();
    return {{"app_pkg", device.programId},
            {"app_id", NetworkConfigLoader::Instance().Config().ApplicationId},
            {"app_version", device.programVersion},
            {"idfa", ""},
            {"idfv", ""},
            {"country", "CN"},
            {"platform", "Android"},
            {"language", "en"},
            {"timezone", 8},
            {"mcc_mnc", ""},
            {"carrier", ""},
            {"os_version", engine::NameOf(device.platform)},
            {"device_model", device.model},
            {"device_name", device.name},
            {"resolution", device.Resolution()},
            {"uid", UserBasicInfo::GetUID()},
            {"gaid", id},
            {"android_id", id}};
}

} // namespace

void RequestDaily(Answer<DailyBonusServerModel> onSuccess)
{
    if (IsKnown())
        ClientBaseRequest{.route = "/api/v1/daily_bonus"}.Request(Data(onSuccess));
}

void DailyCheckIn(const DailyBonusServerModel& state, bool extraReward, Result onSuccess)
{
    if (IsKnown())
        Post("/api/v1/daily_bonus", {{"check_in_day", state.check_in_day}, {"reward_special", extraReward}}, onSuccess);
}

void RequestVipCheckState(Answer<VipCheckInServerModel> onSuccess)
{
    if (!IsKnown())
        return;
    ClientBaseRequest{.route = "/api/v1/vip_check_in_state"}.Request(Data(onSuccess),
                                                                     [onSuccess](const NetworkError&)
                                                                     {
                                                                         if (onSuccess)
                                                                             onSuccess(std::nullopt);
                                                                     });
}

void CheckInVip(Result onSuccess)
{
    if (!IsKnown())
        return;
    const Json body = {{"uid", UserBasicInfo::GetUID()}};
    const auto onReply = [onSuccess](const RequestOutput& reply)
    {
        // Success here is the member "check_in" being the JSON value true; when it is missing, or
        // is a text or a number, the result is false.
        if (onSuccess)
            onSuccess(MemberOf(reply.GetData(), "check_in") == true);
    };
    ClientBaseRequest{.method = "POST", .route = "/api/v1/check_in_vip", .body = ToJsonText(body)}.Request(
        onReply, Failed(onSuccess));
}

void UpdateUserVipState(bool isMember, Result onSuccess)
{
    Post("/api/v1/user/vip", {{"vip", isMember}}, onSuccess);
}

void RequestTimeStamp(Answer<TimeServerModel> onSuccess)
{
    const auto onReply = [onSuccess](const RequestOutput& reply)
    {
        // Stricter than Data: without error_code 200 the callback gets none, even if the reply has
        // data.
        if (onSuccess)
            onSuccess(reply.Success() ? reply.GetModel<TimeServerModel>() : std::nullopt);
    };
    // Needs neither a known player nor a token, so the time can be asked for before the first
    // login.
    ClientBaseRequest{.route = "/zem_utc_time", .withToken = false}.Request(onReply);
}

void ChangeUserName(const std::string& name, Result onSuccess)
{
    Post("/api/v1/user/name", {{"username", name}}, onSuccess);
}

void ChangeUserAvatar(const std::string& id, Result onSuccess)
{
    Post("/api/v1/user/avatar", {{"avatar", id}}, onSuccess);
}

void RequestEvent(const std::string& eventId, Answer<NetworkEventOutputModel> onSuccess)
{
    // The id is escaped because it becomes part of the query, where an "&" in it would begin
    // another parameter.
    if (IsKnown())
        ClientBaseRequest{.route = "/api/v1/event_feeds?event_id=" + engine::Http::Escape(eventId)}.Request(
            Data(onSuccess));
}

void PostEventScore(const BigNumber& cash, const std::string& eventId)
{
    // The amount travels as a number and a unit, the form that a leaderboard's row has as well:
    // there, number 1.5 with unit 2 stands for 1,500,000.
    const auto score = cash.FixNumberLowerThan1000();
    // A score of zero or less is dropped without a word to the caller.
    if (IsKnown() && score.number > 0)
    {
        Post("/api/v1/special_event_rank_list", {{"uid", UserBasicInfo::GetUID()},
                                                 {"score_unit", score.units},
                                                 {"score_number", Digits(score.number)},
                                                 {"event_id", eventId}});
    }
}

void RequestEventRank(int rows, Answer<NetworkUserLeaderboard> onSuccess, Result onLoaded)
{
    // The count goes along twice: in the query for the server, and as the limit to which the reply
    // is cut.
    AskForRanks(fmt::format("/api/v1/special_event_rank_list?size={}", rows), rows, onSuccess, onLoaded);
}

void RequestRank(SceneId map, int rows, Answer<NetworkUserLeaderboard> onSuccess, Result onLoaded)
{
    // The map is sent as the number of its enum value. PostScore does the same, so changing the
    // order of SceneId would mix up the boards.
    AskForRanks(fmt::format("/api/v1/permanent_rank_list?size={}&map={}", rows, static_cast<int>(map)), rows, onSuccess,
                onLoaded);
}

void PostScore(const BigNumber& cash, const BigNumber& coins, SceneId map)
{
    const auto score = cash.FixNumberLowerThan1000();
    const auto coin = coins.FixNumberLowerThan1000();
    // Both totals must be above zero: with cash but no coins yet, nothing is posted.
    if (IsKnown() && score.number > 0 && coin.number > 0)
    {
        Post("/api/v1/permanent_rank_list", {{"score_unit", score.units},
                                             {"score_number", Digits(score.number)},
                                             {"coin_unit", coin.units},
                                             {"coin_number", Digits(coin.number)},
                                             {"map", static_cast<int>(map)}});
    }
}

void LoginServer(std::function<void()> onSuccess, std::function<void()> onFail)
{
    const auto onReply = [=](const RequestOutput& reply)
    {
        // The reply is parsed before IsKnown is asked; the other way round, the uid from before
        // this reply would decide. Either callback is called without a check, so both must be set:
        // an empty std::function throws.
        GameConfigManager::Instance().ParseJson(reply.Output());
        (reply.Success() && IsKnown() ? onSuccess : onFail)();
    };
    ClientBaseRequest{.method = "POST", .route = "/zem_login", .body = ToJsonText(LoginInput()), .withToken = false}
        .Request(onReply, [onFail](const NetworkError&) { onFail(); });
}

void QueryingUtype()
{
    // The reply handler keeps this reference after the function has returned, which works because
    // the field belongs to the singleton and not to this call.
    auto& isLady = CommonDataHandle::Instance().IsLadyUser;
    const auto& device = engine::Device::Instance();
    // Once the flag is off there is nothing left to ask, as this function can only turn it off.
    if (device.platform == engine::PlatformKind::Android || !isLady.Get())
        return;
    const auto onReply = [&isLady, version = device.programVersion](const RequestOutput& reply)
    {
        // Compares the raw text of the reply, not a member of its JSON. An empty text, which is
        // also what a reply that can't be deciphered becomes, leaves the flag alone.
        if (reply.Output().empty() || reply.Output() == version)
            return;
        // Set before the message goes out, so that whoever receives it reads the new value.
        isLady.Set(false);
        MessageManager::Instance().SendMessage(MessageName::UserTypeChange);
    };
    ClientBaseRequest{.route = "/utype_version"}.Request(onReply);
}

} // namespace game::Client
