// Which variant of the game's tables a player gets, and in which group their events are counted. Both are settled once.
#pragma once

#include <string_view>

namespace game::UserGroupUtil
{

// Settles the group 0 to 99 of the player's events, as soon as the machine has an id.
void InitKibanaPercent();
int HashDeviceId(std::string_view deviceId);

// Settles the player's test group: the "numerical_group" of the service's settings, a JSON object; group 1 when they
// name none that the content has tables for.
void FixTestGroup(std::string_view remoteSettings);

} // namespace game::UserGroupUtil
