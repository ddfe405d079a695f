// Asks for the game's settings from afar, once after the start, and keeps what comes: the player's test group, who he
// is for the services, and what the advertisements are to do. Without an answer, that of an earlier start holds.
#pragma once

#include <functional>
#include <string>

namespace game::NetLinkManager
{

// Told whether there was an answer, whatever it said.
void RequestAppConfig(std::function<void(bool answered)> done);

// The player as the last answer had him. After a change of account he may still have his first id for all else
// (CommonDataManager::UserID). Empty while nobody is known; an unreadable record is as good as none.
std::string GameUserId();

} // namespace game::NetLinkManager
