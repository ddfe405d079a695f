// Enumerations whose member names are data: they are read from tables and templates, and written into saves and
// requests.
//
//     NAMED_ENUM(CurrencyType, Cash = 1, Coin, Diamond)
//     NameOf(CurrencyType::Coin)               "Coin"
//     ParseEnum<CurrencyType>("diamond")       CurrencyType::Diamond; letter case does not matter, "3" works too
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine
{

class EnumNames
{
public:
    struct Member
    {
        std::string name;
        int value;
    };

    // Reads the member list of an enumeration as it stands in the source: "Cash = 1, Coin, Diamond".
    explicit EnumNames(std::string_view memberList);

    const std::vector<Member>& Members() const { return members; }
    std::string_view Name(int value) const; // empty when no member has the value
    std::optional<int> Value(std::string_view name) const;

private:
    std::vector<Member> members;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { NamesOf(value); };

// The member's name; the number as text when no member has the value.
template <NamedEnum E> std::string NameOf(E value)
{
    const auto name = NamesOf(value).Name(static_cast<int>(value));
    return name.empty() ? std::to_string(static_cast<int>(value)) : std::string(name);
}

template <NamedEnum E> std::optional<E> ParseEnum(std::string_view text)
{
    const auto value = NamesOf(E{}).Value(text);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

} // namespace engine

#define NAMED_ENUM(Type, ...)                                                                                          \
    enum class Type : int                                                                                              \
    {                                                                                                                  \
        __VA_ARGS__                                                                                                    \
    };                                                                                                                 \
    inline const ::engine::EnumNames& NamesOf(Type)                                                                    \
    {                                                                                                                  \
        static const auto* names = new ::engine::EnumNames(#__VA_ARGS__);                                              \
        return *names;                                                                                                 \
    }
