/*
 * Answers the game's requests inside the program. Answer finds the route by method and path,
 * checks the token, deciphers the body and hands body and query to one function, which reads or
 * changes the state. That function returns nothing to refuse, a null Json to agree without data,
 * or the data itself. Afterwards the state is saved and the reply enciphered with the same key.
 * Days come from GameDay, events from Festivals and the other people on the leaderboards from
 * Rivals.
 */
#include "server/GameServer.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Text.h"
#include "engine/services/Cipher.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "foundation/time/GameDay.h"
#include "foundation/time/TimeManager.h"
#include "net/AESDataUtil.h"
#include "net/ClientBaseRequest.h"
#include "server/Festivals.h"
#include "server/Rivals.h"

namespace game
{

namespace
{

struct Call
{
    Json body;
    std::string query; // "size=50&map=1"

    std::string Value(std::string_view name) const
    {
        for (const auto piece : engine::Split(query, '&'))
        {
            // The name must be followed directly by the equals sign, so "map" finds "map=1" but
            // not "maps=1".
            if (piece.starts_with(name) && piece.substr(name.size()).starts_with('='))
                return std::string(piece.substr(name.size() + 1));
        }
        return {};
    }
    int Number(std::string_view name) const { return ConvertUtils::Str2Int(Value(name)); }
};

// What the reply holds; none when the server won't.
using Data = std::optional<Json>;

int Today()
{
    return GameDay::Instance().Today();
}

// ---- The player

Data LogIn(ServerState& state, const Call& call)
{
    // Who comes from another server stays who he is.
    if (const auto uid = call.body.value("uid", ""); !uid.empty())
        state.uid = uid;
    else if (state.uid.empty())
        state.uid = engine::Hex(engine::RandomBytes(8));
    // A token that exists is kept, so a later login gets the same one and earlier holders stay
    // logged in.
    if (state.token.empty())
        state.token = engine::EncodeBase64(engine::RandomBytes(24));
    // During each festival there is a gift.
    const auto festival = Festivals::Describe(Festivals::Current());
    const Json gift{{"start_time", festival.start_time}, {"finish_time", festival.finish_time}};
    return Json{{"user", {{"uid", state.uid}, {"avatar", state.avatar}, {"username", state.username}}},
                {"token", state.token},
                {"config", {{"bonus_config", {{"holiday_gift", gift}}}}}};
}

Data SetName(ServerState& state, const Call& call)
{
    state.username = call.body.at("username");
    return Json();
}

Data SetAvatar(ServerState& state, const Call& call)
{
    state.avatar = call.body.at("avatar");
    return Json();
}

// ---- Days

Data TellTime(ServerState&, const Call&)
{
    constexpr int week = 7;
    // Counted from 0 for the division: day 7 is week 1, day 7, and day 8 is week 2, day 1.
    const int day = Today() - 1;
    return TimeServerModel{day / week + 1, day % week + 1, TimeManager::CurrentUtcMilliSeconds()};
}

Data TellBonus(ServerState& state, const Call&)
{
    const int today = Today();
    // The calendar moves on only after a reward was taken on another day, so a missed day costs
    // nothing. Setting checkedIn to 0 keeps a second call today from moving it again. After the
    // last entry it starts over at 1.
    if (state.checkedIn != 0 && state.checkedIn != today)
    {
        const int length = static_cast<int>(CsvConfigManager::Instance().DailyBonusConfigList().size());
        state.bonusDay = state.bonusDay % length + 1;
        state.checkedIn = 0;
    }
    return DailyBonusServerModel{state.bonusDay, state.checkedIn == today, state.rewardedExtra == today};
}

Data CheckIn(ServerState& state, const Call& call)
{
    // Asking TellBonus first brings the calendar up to today, so the day sent is compared with the
    // current one. It never refuses, so its result can be used unchecked.
    const auto bonus = TellBonus(state, call)->get<DailyBonusServerModel>();
    const bool wantsExtra = call.body.at("reward_special");
    if (call.body.at("check_in_day") != bonus.check_in_day || (wantsExtra ? bonus.reward_special : bonus.checked_in))
        return std::nullopt;
    // The extra reward counts as the day's check-in too: after it the ordinary one is refused,
    // while the ordinary one first leaves the extra one open.
    state.checkedIn = Today();
    if (wantsExtra)
        state.rewardedExtra = Today();
    return Json();
}

Data TellMember(ServerState& state, const Call&)
{
    return VipCheckInServerModel{state.memberRewardTime, state.memberRewarded != Today()};
}

Data CheckInMember(ServerState& state, const Call&)
{
    // A second check-in on the same day isn't refused. It answers false and leaves the time of the
    // first as it was.
    const bool isNew = state.memberRewarded != Today();
    if (isNew)
        state.memberRewardTime = TimeManager::CurrentUtcMilliSeconds();
    state.memberRewarded = Today();
    return Json{{"check_in", isNew}};
}

Data Accept(ServerState&, const Call&)
{
    // Agrees and keeps nothing.
    return Json();
}

// ---- Leaderboards and events

// The player has a place as soon as there is a total.
Leaderboard Rank(std::vector<LeaderboardInfo> rows, const ServerState& state, const BigNumber& total, int size)
{
    const auto [number, units] = total.FixNumberLowerThan1000();
    if (number > 0)
        rows.push_back({state.username, state.avatar, state.uid, units, number, 0});
    // Number and unit have to be compared together: 2 of unit 3 is more than 900 of unit 2.
    std::ranges::sort(rows, std::greater{}, [](const auto& row) { return BigNumber(row.Number, row.Unit); });

    Leaderboard board;
    for (int place = 0; auto& row : rows)
    {
        row.Rank = ++place;
        if (row.UserId == state.uid)
            board.mine = row;
    }
    // Cut only after the ranks are given, so the player's own row is known even when it lies
    // beyond the size. With size 0 just that row is left.
    rows.resize(std::min(rows.size(), static_cast<std::size_t>(std::max(size, 0))));
    board.rows = std::move(rows);
    return board;
}

// The rivals wait for whoever was away for longer: mostly it was the clock that was wrong for a while.
constexpr double longestAbsence = 60; // days

Data PostScore(ServerState& state, const Call& call)
{
    auto& score = state.maps[std::to_string(call.body.at("map").get<int>())];
    const double now = GameDay::Instance().Now();
    if (score.since == 0)
        score.since = now;
    else if (score.last > 0 && now - score.last > longestAbsence)
        score.since += now - score.last;
    score.last = now;
    score.cash = BigNumber(call.body.at("score_number"), call.body.at("score_unit"));
    score.coins = BigNumber(call.body.at("coin_number"), call.body.at("coin_unit"));
    return Json();
}

Data TellRanks(ServerState& state, const Call& call)
{
    const int size = call.Number("size");
    const auto map = static_cast<SceneId>(call.Number("map"));
    const double now = GameDay::Instance().Now();
    const auto found = state.maps.find(call.Value("map"));
    // Without a score for this map the rivals start at 0 days.
    const auto score = found == state.maps.end() ? ServerState::Score{.since = now} : found->second;
    const auto rank = [&](CurrencyType type, const BigNumber& total)
    { return Rank(Rivals::OnMap(map, type, now - score.since), state, total, size); };

    auto cash = rank(CurrencyType::Cash, score.cash);
    auto coins = rank(CurrencyType::Coin, score.coins);
    // The player's coin row comes before the cash row here, the other way round than the lists.
    // TellEventRanks puts its cash row in the same last place.
    return NetworkUserLeaderboard{std::move(cash.rows), std::move(coins.rows), coins.mine, cash.mine};
}

Leaderboard RankEvent(const ServerState& state, const EventPojo& event, int number, int size)
{
    const auto map = static_cast<SceneId>(event.theme_id);
    // Only one event's cash is kept, so for another event the player counts with 0.
    return Rank(Rivals::InEvent(map, number, Festivals::DaysPlayed(number)), state,
                state.eventId == event.event_id ? state.eventCash : 0, size);
}

Data PostEventScore(ServerState& state, const Call& call)
{
    const auto event = Festivals::Describe(Festivals::Current());
    // A score that comes on the rest day or names another event is refused, which leaves the final
    // total of the last one untouched.
    if (event.status != EventStatus::OnGoing || call.body.at("event_id") != event.event_id)
        return std::nullopt;
    state.eventId = event.event_id;
    state.eventCash = BigNumber(call.body.at("score_number"), call.body.at("score_unit"));
    return Json();
}

Data TellEventRanks(ServerState& state, const Call& call)
{
    // On the rest day Current is already the next event, so the board keeps to the one that has
    // just ended.
    const int number = Festivals::LastBegun();
    auto board = RankEvent(state, Festivals::Describe(number), number, call.Number("size"));
    return NetworkUserLeaderboard{std::move(board.rows), {}, {}, board.mine};
}

Data TellEvents(ServerState& state, const Call& call)
{
    NetworkEventOutputModel feed;
    feed.current_event = Festivals::Describe(Festivals::Current());
    const int asked = Festivals::Find(call.Value("event_id"));
    // Describe also copes with 0, so it may run before the test that the id was found.
    if (const auto event = Festivals::Describe(asked); asked > 0 && event.status == EventStatus::Finished)
    {
        feed.finished_event = event;
        if (state.eventId == event.event_id)
            feed.my_rank = RankEvent(state, event, asked, 0).mine;
    }
    return feed;
}

// ---- Answers

struct Route
{
    std::string_view request; // method and path
    Data (*answer)(ServerState&, const Call&);
    bool forEverybody = false; // also for who isn't logged in
};

// A request is matched whole, method included, so one path can have a row for GET and another for
// POST. Without the true at the end, a row needs a valid token.
constexpr Route routes[] = {
    {"POST /zem_login", LogIn, true},
    {"GET /zem_utc_time", TellTime, true},
    {"GET /api/v1/daily_bonus", TellBonus},
    {"POST /api/v1/daily_bonus", CheckIn},
    {"GET /api/v1/vip_check_in_state", TellMember},
    {"POST /api/v1/check_in_vip", CheckInMember},
    {"POST /api/v1/user/name", SetName},
    {"POST /api/v1/user/avatar", SetAvatar},
    {"POST /api/v1/user/vip", Accept},
    {"POST /api/v1/permanent_rank_list", PostScore},
    {"GET /api/v1/permanent_rank_list", TellRanks},
    {"GET /api/v1/event_feeds", TellEvents},
    {"POST /api/v1/special_event_rank_list", PostEventScore},
    {"GET /api/v1/special_event_rank_list", TellEventRanks},
};

engine::HttpResponse Reply(int status, const std::string& text)
{
    return {.state = engine::HttpState::Finished,
            .status = status,
            .body = AESDataUtil::AESEncrypt(text, NetworkConfigLoader::Instance().Config().BodyKey)};
}

engine::HttpResponse Refuse(int status, std::string_view why)
{
    return Reply(status, ToJsonText(Json{{"code", std::to_string(status)}, {"message", why}}));
}

} // namespace

void GameServer::StandIn()
{
    engine::Http::Instance().AnswerInside(ClientBaseRequest::insideAddress,
                                          [](const engine::HttpRequest& request, float)
                                          { return Instance().Answer(request); });
}

engine::HttpResponse GameServer::Answer(const engine::HttpRequest& request)
{
    // The address must begin with the inside address, as its length is cut off unchecked.
    const auto path = std::string_view(request.address).substr(std::strlen(ClientBaseRequest::insideAddress));
    // Without a question mark the whole path is the name, and the query further down becomes
    // empty.
    const auto query = std::min(path.find('?'), path.size());
    const auto name = fmt::format("{} {}", request.method, path.substr(0, query));
    if (name == "GET /utype_version")
        return Reply(200, ""); // no version is treated differently
    const auto* route = std::ranges::find(routes, name, &Route::request);
    if (route == std::end(routes))
        return Refuse(404, "there is nothing here");
    const std::pair<std::string, std::string> token{"x-token", state.token};
    // While no token has been given out, an empty one in the headers must not count as a match.
    if (!route->forEverybody && (state.token.empty() || std::ranges::count(request.headers, token) == 0))
        return Refuse(401, "log in first");

    const auto key = NetworkConfigLoader::Instance().Config().BodyKey;
    const auto data = route->answer(state, {FromOutside(AESDataUtil::AESDecrypt(request.body, key)),
                                            std::string(path.substr(std::min(query + 1, path.size())))});
    // Saved after a refusal too, since CheckIn may have moved the calendar on before it refused.
    saved.SetJson(state);
    // A refusal by the answering function still has HTTP status 200; only error_code tells it.
    // Refuse is for unknown paths and missing logins.
    Json reply{{"code", 0}, {"error_code", data ? 200 : 400}, {"msg", data ? "" : "refused"}};
    if (data && !data->is_null())
        reply["data"] = *data;
    return Reply(200, ToJsonText(reply));
}

} // namespace game
