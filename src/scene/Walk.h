// How people walk, in the building and in the street.
#pragma once

#include <glm/geometric.hpp>

#include "engine/core/World.h"

namespace game
{

// Brings somebody a frame nearer to a place, at so many units a second. True when he is there, or as good as there.
inline bool Walk(engine::Node& person, const engine::Vec3& target, float speed)
{
    constexpr float nearEnough = 2;
    const auto way = target - person.Position();
    const float distance = glm::length(way);
    const float step = speed * engine::World::Instance().Time().Delta();
    person.SetPosition(distance > step ? person.Position() + way * (step / distance) : target);
    return distance - step <= nearEnough;
}

} // namespace game
