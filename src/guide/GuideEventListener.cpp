/*
 * Keeps a list of handlers for each trigger and calls them in the order in which they were added.
 */
#include "guide/GuideEventListener.h"

#include <algorithm>

namespace game
{

void GuideEventListener::Remove(GuideTrigger trigger, const ListenerHandler& handler)
{
    auto& handlers = listeners[trigger];
    // Of A, B, A the last A goes. The base of a reverse iterator lies one behind its element,
    // hence the std::next.
    if (const auto last = std::find(handlers.rbegin(), handlers.rend(), handler); last != handlers.rend())
        handlers.erase(std::next(last).base());
}

void GuideEventListener::SendTrigger(GuideTrigger trigger) const
{
    const auto found = listeners.find(trigger);
    if (found == listeners.end())
        return;
    for (const auto& handler : std::vector(found->second)) // who is called may change the list
        handler.call(handler.object, trigger);
}

} // namespace game
