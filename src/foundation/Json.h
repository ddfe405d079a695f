// JSON of save models, requests and replies. Members keep their order.
//
//     struct LeaveRecord
//     {
//         std::int64_t leaveTime = 0;
//         BigNumber cash;
//         JSON_RECORD(LeaveRecord, leaveTime, cash)
//     };
//
// A member that the text lacks keeps its start value, so a record may grow. So does one that is null there, or a number
// that the member can't hold. Records by name are a Dictionary.
#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include <nlohmann/json.hpp>

namespace game
{

using Json = nlohmann::ordered_json;

// A map in the order in which the keys were added.
template <class Key, class Value> using Dictionary = nlohmann::ordered_map<Key, Value>;

// Compiled once for all who use them. Reading throws on faults; writing never fails on bytes that are no text: they are
// replaced.
Json FromJsonText(std::string_view text);
std::string ToJsonText(const Json& value);

// What others have written, such as replies and what was kept of them: null when it is no JSON, or nested too deeply.
// Numbers beyond all bounds are null, and null has no place in lists.
Json FromOutside(std::string_view text);

const Json& MemberOf(const Json& object, const char* name); // null when there is none

// A record from JSON that came from outside; none when it is something else.
template <class T> std::optional<T> ReadRecord(const Json& json)
{
    try
    {
        return json.get<T>();
    }
    catch (const Json::exception&)
    {
        return std::nullopt;
    }
}

template <class T> bool CanHold(const Json& value)
{
    if constexpr (std::is_enum_v<T>)
        return CanHold<std::underlying_type_t<T>>(value);
    else if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>)
    {
        if (value.is_number_unsigned())
            return std::in_range<T>(value.get<std::uint64_t>());
        using Limits = std::numeric_limits<T>;
        const auto number = value.is_number() ? value.get<double>() : 0;
        return number >= static_cast<double>(Limits::min()) && number < static_cast<double>(Limits::max()) + 1;
    }
    return true;
}

template <class T> void ReadMember(const Json& object, const char* name, T& member)
{
    const auto& members = object.get_ref<const Json::object_t&>(); // throws when it is something else
    const auto found = members.find(name);
    if (found != members.end() && !found->second.is_null() && CanHold<T>(found->second))
        member = found->second.template get<T>();
}

} // namespace game

template <class Value> struct nlohmann::adl_serializer<game::Dictionary<std::string, Value>>
{
    static void to_json(game::Json& json, const game::Dictionary<std::string, Value>& values)
    {
        json = game::Json::object();
        for (const auto& [name, value] : values)
            json[name] = value;
    }
    static void from_json(const game::Json& json, game::Dictionary<std::string, Value>& values)
    {
        values.clear();
        for (const auto& [name, value] : json.template get_ref<const game::Json::object_t&>())
        {
            if (game::CanHold<Value>(value))
                values[name] = value.template get<Value>();
        }
    }
};

template <class Value> struct nlohmann::adl_serializer<std::optional<Value>>
{
    static void to_json(game::Json& json, const std::optional<Value>& value)
    {
        if (value)
            json = *value;
        else
            json = nullptr;
    }
    static void from_json(const game::Json& json, std::optional<Value>& value)
    {
        value = json.is_null() ? std::nullopt : std::optional(json.template get<Value>());
    }
};

#define JSON_RECORD_READ(member) ::game::ReadMember(nlohmann_json_j, #member, nlohmann_json_t.member);

#define JSON_RECORD(Type, ...)                                                                                         \
    friend void to_json(::game::Json& nlohmann_json_j, const Type& nlohmann_json_t)                                    \
    {                                                                                                                  \
        NLOHMANN_JSON_EXPAND(NLOHMANN_JSON_PASTE(NLOHMANN_JSON_TO, __VA_ARGS__))                                       \
    }                                                                                                                  \
    friend void from_json(const ::game::Json& nlohmann_json_j, Type& nlohmann_json_t)                                  \
    {                                                                                                                  \
        NLOHMANN_JSON_EXPAND(NLOHMANN_JSON_PASTE(JSON_RECORD_READ, __VA_ARGS__))                                       \
    }
