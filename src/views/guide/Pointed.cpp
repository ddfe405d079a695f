#include "views/guide/Pointed.h"

#include <fmt/format.h>

#include "engine/app/NamedValues.h"

namespace game
{

namespace
{

std::string Text(engine::Vec2 place)
{
    return fmt::format("{:.0f},{:.0f}", place.x, place.y);
}

template <class Glove> bool IsSeen(const engine::Ref<Glove>& glove)
{
    return glove && glove->Host().ActiveInHierarchy();
}

} // namespace

void TellWhatIsPointedAt(engine::Ref<Hand> hand, engine::Ref<DragHint> drag)
{
    engine::NamedValues::Add("pointed", "where the glove of a tutorial or of a hint points",
                             [hand, drag](auto)
                             {
                                 if (IsSeen(drag))
                                     return Text(drag->Ends().first) + ' ' + Text(drag->Ends().second);
                                 return IsSeen(hand) ? Text(hand->Tip()) : "none";
                             });
}

// Before there is a glove.
const bool isRegistered = (TellWhatIsPointedAt({}, {}), true);

} // namespace game
