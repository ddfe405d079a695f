// What the quiet hint points at, the best first.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Singleton.h"
#include "game/guide/BestChoice.h"
#include "ui/messages/MessageListener.h"

namespace game
{

enum class WindowID : int;

struct Hint
{
    // In place of a button: a food of the kitchen that a guest wants, or one of two that can be merged.
    static constexpr std::string_view food = "food";

    // What to tap, as paths of names on the screen: on the main screen first, then in what that opens.
    std::vector<std::string> Way;
    std::optional<Choice> Purchase{}; // that the last tap makes
};

class Hints : public Singleton<Hints>, public MessageListener
{
public:
    Hints();

    std::vector<Hint> InSight() const; // all that can be done on the page that is open
    std::vector<Hint> OnBuilding() const;
    bool IsFilmDue(WindowID window) const; // not for a while after the player has seen where it is offered

    void Remember(const Hint& hint);                         // the player has seen it
    bool WasForCustomers() const { return wasForCustomers; } // about the hall or the elevator

private:
    bool wasForCustomers = false;
    std::map<WindowID, double> opened; // when the player last saw them
};

} // namespace game
