// Figures of the running game that outside programs may ask for by name. The game registers them; nothing is computed
// until somebody asks.
#pragma once

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine
{

// Thrown by a source while the game is still opening.
class ValueNotYet : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

class NamedValues
{
public:
    // The source gets what follows the name: "level 3" asks "level" for "3".
    using Source = std::function<std::string(std::string_view argument)>;

    static void Add(std::string_view name, Source source);

    // None when there is no such value.
    static std::optional<std::string> Read(std::string_view nameAndArgument);
};

} // namespace engine
