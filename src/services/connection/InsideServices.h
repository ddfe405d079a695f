// Stands in for the service library's server while the settings name none. It knows the settings from afar, which the
// game needs, and refuses everything else.
#pragma once

namespace game::InsideServices
{

void StandIn();

} // namespace game::InsideServices
