// Tells programs that play as a newcomer does where the glove of a tutorial or of a hint points: "x,y" of a tap, or
// those of both ends of a drag.
#include <fmt/format.h>

#include "engine/app/NamedValues.h"
#include "engine/core/World.h"
#include "views/guide/DragHint.h"
#include "views/guide/Hand.h"

namespace game
{

namespace
{

std::string Text(engine::Vec2 place)
{
    return fmt::format("{:.0f},{:.0f}", place.x, place.y);
}

std::string Pointed(std::string_view)
{
    const auto& world = engine::World::Instance();
    if (const auto* drag = world.FindComponent<DragHint>())
        return Text(drag->Ends().first) + ' ' + Text(drag->Ends().second);
    const auto* hand = world.FindComponent<Hand>();
    return hand ? Text(hand->Tip()) : "none";
}

const bool isRegistered =
    (engine::NamedValues::Add("pointed", "where the glove of a tutorial or of a hint points", Pointed), true);

} // namespace

} // namespace game
