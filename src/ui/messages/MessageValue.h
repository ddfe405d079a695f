// One of the values that a message carries, whatever its type. Enumerations travel as ints.
#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Node.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

class MessageValue
{
public:
    MessageValue() = default; // nothing
    template <class T>
    requires(!std::is_same_v<T, MessageValue>)
    MessageValue(const T& value) : content(static_cast<Kept<T>>(value))
    {
    }

    bool IsEmpty() const { return std::holds_alternative<std::monostate>(content); }

    // Throws when the value is of another type. Texts and lists are read where they lie, as long as the message lives.
    template <class T> decltype(auto) As() const
    {
        if constexpr (std::is_same_v<Kept<T>, T>)
            return std::get<T>(content);
        else
            return static_cast<T>(std::get<Kept<T>>(content));
    }

private:
    template <class T> static constexpr bool isText = std::is_convertible_v<const T&, std::string_view>;
    template <class T>
    using Kept = std::conditional_t<
        std::is_enum_v<T>, int,
        std::conditional_t<std::is_floating_point_v<T>, double, std::conditional_t<isText<T>, std::string, T>>>;

    std::variant<std::monostate, bool, int, std::int64_t, double, std::string, BigNumber, engine::Vec3,
                 engine::Ref<engine::Node>, std::vector<engine::Ref<engine::Node>>>
        content;
};

} // namespace game
