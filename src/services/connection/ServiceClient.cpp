/*
 * Builds the service library's questions and sends each through Post or Get, which wrap a
 * ServiceRequest. Most bodies start from the common or the profile input, and Joined adds what the
 * question needs of its own. Replies come back as raw text or, through Parsed, as a record beside
 * that text; the questions about events also pass through Noted, which logs how they went. Login
 * has an order to keep, as it waits for the advertising id before its body is made.
 */
#include "services/connection/ServiceClient.h"

#include <fmt/format.h>

#include "engine/services/Cipher.h"
#include "engine/services/Device.h"
#include "services/connection/DebugLog.h"
#include "services/connection/DeviceInfo.h"
#include "services/connection/ServiceConfig.h"
#include "services/connection/ServiceRequest.h"
#include "services/connection/ServiceTexts.h"

namespace game::ServiceClient
{

namespace
{

// Ids pass through this on their way into a route, since a slash or question mark in one would
// otherwise change where the question goes.
const auto Escape = engine::Http::Escape;

// A reply that can't be read still counts as a success: the answer gets an empty record along with
// the raw text, so it must check the record before use.
template <class T> OnReply Parsed(Answer<T> onSuccess)
{
    return [onSuccess = std::move(onSuccess)](const std::string& reply)
    {
        if (onSuccess)
            onSuccess(ServiceTexts::Read<T>(reply), reply);
    };
}

// Notes how a question about events went. What the reply says stays out of it, as it names players.
OnReply Noted(const char* question, OnReply onSuccess)
{
    return [question, onSuccess = std::move(onSuccess)](const std::string& reply)
    {
        DebugLog::Library().LogColor(DebugLog::green, "{} Success", question);
        if (onSuccess)
            onSuccess(reply);
    };
}

// The overload is picked by the type of the function given. The question's name is kept as a bare
// pointer until the reply comes, so it must be a literal or live as long.
OnFail Noted(const char* question, OnFail onFail)
{
    return [question, onFail = std::move(onFail)](const NetworkError& error)
    {
        DebugLog::Library().LogColor(DebugLog::red, "{} Fail : {}", question, error.message);
        if (onFail)
            onFail(error);
    };
}

// Its callers send nothing when this is false, and then neither of their functions is called.
bool NamesEvent(const std::string& eventId)
{
    if (eventId.empty())
        DebugLog::Library().LogColor(DebugLog::red, "EventID is empty");
    return !eventId.empty();
}

// Members of the second win, and nested objects are replaced whole, not merged: {a: 1, b: 2} with
// {b: 3} gives {a: 1, b: 3}.
Json Joined(Json first, const Json& second)
{
    first.update(second);
    return first;
}

void Post(const std::string& route, Json body, OnReply onSuccess, OnFail onFail)
{
    ServiceRequest{.route = route, .body = std::move(body)}.Send(std::move(onSuccess), std::move(onFail));
}

void Get(const std::string& route, OnReply onSuccess, OnFail onFail)
{
    ServiceRequest{.method = "GET", .route = route}.Send(std::move(onSuccess), std::move(onFail));
}

// What others may see of the player.
void PostPublic(const std::string& userId, const Json& user, OnReply onSuccess, OnFail onFail)
{
    Post("/user/" + Escape(userId), Joined(ServiceRequest::ProfileInput(), {{"action", "update_user"}, {"user", user}}),
         std::move(onSuccess), std::move(onFail));
}

// Unlike PostPublic, this names no action and puts the members under data, so {rate_us: 1} travels
// as data: {rate_us: 1}.
void PostPersonal(const std::string& userId, const Json& data, OnReply onSuccess, OnFail onFail)
{
    Post("/tbc/user/upload_user_data/" + Escape(userId), Joined(ServiceRequest::ProfileInput(), {{"data", data}}),
         std::move(onSuccess), std::move(onFail));
}

// Reads the advertising id as it stands now, so a fetch has to be over before this is called;
// without an id, null is sent.
Json LoginInput()
{
    const auto& device = DeviceInfo::Instance();
    const auto id = device.DeviceId();
    const auto facts = device.Facts();
    const Json carrier = facts.Carrier;
    const Json advertiseId = device.AdvertiseId().empty() ? Json() : Json(device.AdvertiseId());
    // Each list becomes an object because all its items are pairs led by a text; a single item of
    // another shape would make the whole an array.
    const Json deviceInfo = {{"device_id", id},
                             {"advertise_id", advertiseId},
                             {"localizedModel", facts.LocalizedModel},
                             {"device_model", facts.DeviceModel},
                             {"os_TypeVersion", facts.OSTypeVersion},
                             {"needWuPower", "NO"},
                             {"platform", facts.Platform},
                             {"message_name", nullptr}};
    const Json loginInfo = {
        {"country_code", facts.CountryCode},     {"device_id", id},
        {"device_model", facts.DeviceModel},     {"network_type", engine::NameOf(engine::Device::Instance().Network())},
        {"network_config", facts.NetworkConfig}, {"carrier", carrier},
        {"os_TypeVersion", facts.OSTypeVersion}};
    // The name joins device and client: device abc and client x give abc_x. The same id also
    // decides the group, as in PostLocalGroup, so the two agree.
    const Json user = {{"name", id + "_" + ServiceConfig::Instance().network.AndroidClientName},
                       {"custom_group", LocalGroup(id)},
                       {"country_code", facts.CountryCode},
                       {"timezone", facts.TimeZone},
                       {"category", nullptr},
                       {"media_source", nullptr},
                       {"af_channel", nullptr},
                       {"campaign_id", nullptr},
                       {"ut", nullptr}};
    return {{"action", "sign_in"}, {"device_info", deviceInfo}, {"login_info", loginInfo}, {"user", user}};
}

} // namespace

// InsideServices compares the address with this very route, so the two must change together, or it
// answers 404.
void CheckIn(OnReply onSuccess, OnFail onFail)
{
    Post("/v2/appconfig", ServiceRequest::CommonInput(), std::move(onSuccess), std::move(onFail));
}

void SignQuest(OnReply onSuccess, OnFail onFail)
{
    Post("/v2/checkSign", ServiceRequest::CommonInput(), std::move(onSuccess), std::move(onFail));
}

void SendSignFinish(int signType, OnReply onSuccess, OnFail onFail)
{
    Post("/v2/sign", Joined(ServiceRequest::CommonInput(), {{"signType", signType}}), std::move(onSuccess),
         std::move(onFail));
}

void Login(const std::string& userId, OnReply onSuccess, OnFail onFail)
{
    // Copies are captured because a phone may answer after Login has returned, when references to
    // its arguments could be dead.
    DeviceInfo::Instance().StartFetch([=] { LoginAfterFetchDeviceInfo(userId, onSuccess, onFail); });
}

void LoginAfterFetchDeviceInfo(const std::string& userId, OnReply onSuccess, OnFail onFail)
{
    // A player without an id is sent to /user/no_user_id, as an empty one would leave the route
    // ending in a slash.
    Post("/user/" + (userId.empty() ? "no_user_id" : Escape(userId)),
         Joined(ServiceRequest::CommonInput(), LoginInput()), std::move(onSuccess), std::move(onFail));
}

void PostBindSNS(const std::string& userId, const std::string& network, const std::string& token,
                 Answer<SocialProfile> onSuccess, OnFail onFail)
{
    const Json own = {{"action", "bind_sns_account"}, {"auth_token", token}, {"sns_name", network}};
    Post("/user/" + Escape(userId), Joined(ServiceRequest::CommonInput(), own), Parsed(std::move(onSuccess)),
         std::move(onFail));
}

// The group comes from the device, not the player, so a change of account on one phone does not
// move him to the other.
void PostLocalGroup(const std::string& userId, OnReply onSuccess, OnFail onFail)
{
    PostPublic(userId, {{"custom_group", LocalGroup(DeviceInfo::Instance().DeviceId())}}, std::move(onSuccess),
               std::move(onFail));
}

// With either text empty nothing is sent, and neither function is called.
void PostRename(const std::string& userId, const std::string& name, OnReply onSuccess, OnFail onFail)
{
    if (!userId.empty() && !name.empty())
        PostPublic(userId, {{"user_name", name}}, std::move(onSuccess), std::move(onFail));
}

void PostAttribution(const std::string& userId, const Json& conversion, OnReply onSuccess, OnFail onFail)
{
    const Json own = {{"appsflyer_info", conversion},
                      {"action", "update_appsflyer_info"},
                      {"activityVersion", ""},
                      {"activitySpVersion", ""}};
    Post("/user/" + Escape(userId), Joined(ServiceRequest::ProfileInput(), own), std::move(onSuccess),
         std::move(onFail));
}

void UpdateUserVipStatus(const std::string& userId, int vipUser, OnReply onSuccess, OnFail onFail)
{
    PostPublic(userId, {{"vip_user", vipUser}}, std::move(onSuccess), std::move(onFail));
}

void UpdateUserRateUs(const std::string& userId, int rateUs, OnReply onSuccess, OnFail onFail)
{
    PostPersonal(userId, {{"rate_us", rateUs}}, std::move(onSuccess), std::move(onFail));
}

void UpdateUserHasSocialLogin(const std::string& userId, int hasLogin, OnReply onSuccess, OnFail onFail)
{
    PostPersonal(userId, {{"login_facebook", hasLogin}}, std::move(onSuccess), std::move(onFail));
}

void UpdateUserBadgeClothList(const std::string& userId, const std::string& badges, const std::string& clothes,
                              OnReply onSuccess, OnFail onFail)
{
    PostPersonal(userId, {{"user_badge_list", badges}, {"user_cloth_list", clothes}}, std::move(onSuccess),
                 std::move(onFail));
}

void SyncUserInfo(const std::string& userId, OnReply onSuccess, OnFail onFail)
{
    Get("/tbc/user/user_data/" + Escape(userId), std::move(onSuccess), std::move(onFail));
}

// All changes travel in one request, and an empty list is sent as well.
void DiamondUpdate(const std::string& userId, const std::vector<DiamondChangeAction>& changes,
                   Answer<DiamondInfo> onSuccess, OnFail onFail)
{
    const Json own = {{"action", "update_diamond_count"}, {"change_list", changes}};
    Post("/tbc/user/" + Escape(userId), Joined(ServiceRequest::CommonInput(), own), Parsed(std::move(onSuccess)),
         std::move(onFail));
}

void QueryEvent(const std::string& userId, Answer<EventFeed> onSuccess, OnFail onFail)
{
    constexpr auto name = "QueryEvent";
    // Noted lies outside Parsed, so Success means that a reply came, even one that can't be read.
    Get("/tbc/game_event/event_feeds/" + Escape(userId), Noted(name, Parsed(std::move(onSuccess))),
        Noted(name, std::move(onFail)));
}

void QueryLeaderboard(const std::string& userId, const std::string& eventId, Answer<LeaderboardOutputModel> onSuccess,
                      OnFail onFail)
{
    constexpr auto name = "QueryLeaderboard";
    if (NamesEvent(eventId))
        Get("/tbc/game_event/leader_board/" + Escape(userId) + "?event_id=" + Escape(eventId),
            Noted(name, Parsed(std::move(onSuccess))), Noted(name, std::move(onFail)));
}

void ClaimReward(const std::string& userId, const std::string& eventId, Answer<RewardOutputModel> onSuccess,
                 OnFail onFail)
{
    constexpr auto name = "ClaimReward";
    if (NamesEvent(eventId))
        Post("/tbc/game_event/get_leader_board_reward/" + Escape(userId),
             Joined(ServiceRequest::ProfileInput(), {{"event_id", eventId}}), Noted(name, Parsed(std::move(onSuccess))),
             Noted(name, std::move(onFail)));
}

void PostUserScore(const std::string& userId, const std::string& eventId, double number, int unit, OnReply onSuccess,
                   OnFail onFail)
{
    constexpr auto name = "PostUserScore";
    if (!NamesEvent(eventId))
        return;
    // Only three of the profile's members are taken. Read from a constant object, [] does not
    // check for a missing one, so ProfileInput has to supply them.
    const auto common = ServiceRequest::ProfileInput();
    // Both parts go as text, the number rounded to three places: 12.3456 with unit 2 becomes
    // 12.346 and 2.
    const Json body = {{"timestamp", common["timestamp"]},
                       {"client_name", common["client_name"]},
                       {"client_version", common["client_version"]},
                       {"event_id", eventId},
                       {"score_number_part", fmt::format("{:.3f}", number)}, // always with a decimal point
                       {"score_unit_part", std::to_string(unit)}};
    Post("/tbc/game_event/update_score/" + Escape(userId), body, Noted(name, std::move(onSuccess)),
         Noted(name, std::move(onFail)));
}

// By the character code of the digest's last digit.
std::string LocalGroup(std::string_view deviceId)
{
    // Letters count by their code, not their value: 4 and b lead to group_0, 7 and a to group_1.
    // Counting by value would move each device whose digest ends in a letter.
    return engine::Hex(engine::Md5(deviceId)).back() % 2 == 0 ? "group_0" : "group_1";
}

} // namespace game::ServiceClient
