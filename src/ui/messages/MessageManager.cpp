/*
 * Delivery walks a list of weak references by index and can be entered again from inside a
 * listener. A count of the deliveries under way, shared by all lists, holds back the removal of
 * expired entries until the outermost one is done, so no index shifts under a running loop.
 * Registration only appends, apart from a clean-up before the list would grow.
 */
#include "ui/messages/MessageManager.h"

#include "engine/core/World.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// The caller's shared_ptr keeps the ear alive during the call. What a listener throws ends here,
// so the loop in Deliver goes on and its count is taken back.
void Tell(const std::shared_ptr<MessageListener::Ear>& ear, const MessageBody& message)
{
    try
    {
        ear->hear(message);
    }
    catch (...)
    {
        const auto step = "message " + engine::NameOf(message.name);
        // Who has ended meanwhile may be gone.
        if (const auto* component = ear->isClosed ? nullptr : dynamic_cast<const engine::Component*>(&ear->owner))
            engine::LogFailure(*component, step);
        else
            engine::LogFailure("listener", step);
    }
}

} // namespace

bool MessageManager::HasMessageListener(MessageName name) const
{
    // A name that was once listened to keeps its list, and expired or closed ears can still stand
    // in it, so finding the list is not enough.
    const auto found = ears.find(name);
    return found != ears.end() && std::ranges::any_of(found->second,
                                                      [](const auto& listener)
                                                      {
                                                          const auto ear = listener.lock();
                                                          return ear && !ear->isClosed;
                                                      });
}

// Some messages are hardly ever sent, while windows that listen to them come and go.
void MessageManager::Register(MessageName name, const std::shared_ptr<MessageListener::Ear>& ear)
{
    auto& listeners = ears[name];
    // With room for 4 and 3 of the 4 expired, one stays and the list need not grow.
    if (listeners.size() == listeners.capacity())
        ForgetEnded(listeners);
    listeners.push_back(ear);
}

void MessageManager::Deliver(Ears& listeners, const MessageBody& message)
{
    ++deliveries;
    // Taken before the first call, so ears appended meanwhile wait for the next send. An index
    // survives the reallocation that such an append can cause; an iterator would not.
    const auto count = listeners.size();
    for (std::size_t i = 0; i < count; ++i)
    {
        if (const auto ear = listeners[i].lock(); ear && !ear->isClosed)
            Tell(ear, message);
    }
    --deliveries;
    // Inside another delivery the count is still above 0 and this does nothing.
    ForgetEnded(listeners);
}

void MessageManager::ForgetEnded(Ears& listeners) const
{
    if (deliveries == 0)
        std::erase_if(listeners, [](const auto& ear) { return ear.expired(); });
}

} // namespace game
