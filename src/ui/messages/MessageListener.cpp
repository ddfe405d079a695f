/*
 * Wraps each handler in an ear that the listener keeps and the bus is given; SetDeaf only flips
 * their flags.
 */
#include "ui/messages/MessageListener.h"

#include "ui/messages/MessageManager.h"

namespace game
{

void MessageListener::Listen(MessageName name, Hear hear)
{
    MessageManager::Instance().Register(name, ears.emplace_back(new Ear{std::move(hear), *this}));
}

void MessageListener::SetDeaf(bool on)
{
    for (const auto& ear : ears)
        ear->isClosed = on;
}

} // namespace game
