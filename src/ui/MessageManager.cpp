/*
 * Keeps a shared list of listeners for each message and calls them in turn. A delivery holds on to
 * the list that it started with, and a change made meanwhile goes into a copy, so no loop loses
 * its place. Each entry carries a ticket that tells whether its listener still exists.
 */
#include "ui/MessageManager.h"

#include <algorithm>
#include <ranges>

#include "engine/core/World.h"

namespace game
{

// The list to be changed: a new one while a delivery walks through the old one.
MessageManager::Listeners& MessageManager::Change(MessageName name)
{
    // A use count above one means that a delivery holds the list, and changing it in place would
    // invalidate that loop's iterators.
    auto& listeners = messageDic[name];
    if (!listeners)
        listeners = std::make_shared<Listeners>();
    else if (listeners.use_count() > 1)
        listeners = std::make_shared<Listeners>(*listeners);
    return *listeners;
}

void MessageManager::RegisterMessage(MessageName name, MessageListener& listener)
{
    Change(name).push_back({&listener, listener.life.LifeTicket()});
}

void MessageManager::RemoveMessageListener(MessageName name, MessageListener& listener)
{
    if (!HasMessageListener(name))
        return;
    auto& listeners = Change(name);
    // Searched from the back, so of two registrations the later one goes. The base of a reverse
    // iterator lies one element further on, hence the step before erasing.
    const auto last = std::ranges::find(listeners | std::views::reverse, &listener, &Entry::listener);
    if (last != listeners.rend())
        listeners.erase(std::next(last).base());
    if (listeners.empty())
        messageDic.erase(name);
}

void MessageManager::Deliver(const MessageBody& message) const
{
    // Copying the pointer keeps this list alive even if a listener removes the last entry and the
    // message leaves the map.
    const auto listeners = messageDic.at(message.name);
    for (const auto& [listener, life] : *listeners)
    {
        // An earlier listener in this same loop may have destroyed this one; its pointer must not
        // be touched then.
        if (!engine::Object::IsAlive(life))
            continue;
        try
        {
            listener->HandleMessage(message);
        }
        catch (...)
        {
            const auto step = "message " + engine::NameOf(message.name);
            if (const auto* component = dynamic_cast<engine::Component*>(listener))
                engine::LogFailure(*component, step);
            else
                engine::LogFailure("listener", step);
        }
    }
}

} // namespace game
