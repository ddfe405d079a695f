// Sends records of events to one address, a few at a time and in order. What could not be sent yet is saved, and goes
// out after a minute, when the player comes back to the game, or at the next start. Nothing is kept for an empty
// address.
#pragma once

#include <deque>
#include <string>

#include "foundation/Json.h"
#include "foundation/saves/LateSave.h"

namespace game
{

class EventTrack
{
public:
    explicit EventTrack(const char* key) : key(key) {} // under which they are saved

    void Start(std::string address, std::string clientName);
    bool IsOn() const { return !address.empty(); }

    void Add(Json record);
    void Flush();

private:
    void Save() const;
    void OnSent();

    const char* key;
    std::string address, clientName;
    std::deque<Json> pending; // the oldest first; those on their way are still among them
    std::size_t sending = 0;
    bool hasFailed = false; // waits for the next Flush from outside
    LateSave save{[this] { Save(); }};
};

} // namespace game
