// What a place of the building does at a level, as players read it: see Place.
#pragma once

#include <string>

namespace game
{

class Place;

std::string PaceText(const Place& place, int level);
std::string WorthText(const Place& place, int level);

} // namespace game
