// Figures of the running game that outside programs may ask for by name, and some that they may add to. The game
// registers them, each with a few words for people; nothing is computed until somebody asks.
#pragma once

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine
{

// Thrown while the game is still opening.
class ValueNotYet : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

class NamedValues
{
public:
    // The source gets what follows the name: "level 3" asks "level" for "3".
    using Source = std::function<std::string(std::string_view argument)>;

    using Gift = std::function<void(double amount)>;

    static void Add(std::string_view name, std::string_view about, Source source, Gift gift = {});
    static std::string Describe(); // a line for each that has words

    // None when there is no such value.
    static std::optional<std::string> Read(std::string_view nameAndArgument);

    // What would take weeks of play. False when there is no such value, or it can't be given.
    static bool Give(std::string_view name, double amount);
};

} // namespace engine
