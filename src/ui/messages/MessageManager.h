// The message bus: features announce here what has changed, and every window and item that shows it hears of it at
// once (see MessageListener).
//
//     MessageManager::Instance().SendMessage(MessageName::CustomerNumberChange, business, added);
//
// For the main thread. A listener may send, listen to more, and end others: who begins to listen meanwhile is first
// called by the next send, and who has ended is called no more.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <vector>

#include "foundation/Singleton.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class MessageManager : public Singleton<MessageManager, outlivesGames>
{
public:
    void Register(MessageName name, const std::shared_ptr<MessageListener::Ear>& ear);

    bool HasMessageListener(MessageName name) const;

    // Calls the listeners in the order of their registration and returns after the last one. A failure of one of them
    // is logged; neither the others nor the sender notice.
    template <class... Values> void SendMessage(MessageName name, const Values&... values)
    {
        if (const auto found = ears.find(name); found != ears.end())
            Deliver(found->second, {name, std::array<MessageValue, sizeof...(Values)>{MessageValue(values)...}});
    }
    // The same from a node, which listeners may ask for.
    template <class... Values> void SendMessageFrom(engine::Node& sender, MessageName name, const Values&... values)
    {
        if (const auto found = ears.find(name); found != ears.end())
            Deliver(found->second,
                    {name, std::array<MessageValue, sizeof...(Values)>{MessageValue(values)...}, &sender});
    }

private:
    using Ears = std::vector<std::weak_ptr<MessageListener::Ear>>;

    void Deliver(Ears& listeners, const MessageBody& message);
    void ForgetEnded(Ears& listeners) const; // unless they are being called

    std::map<MessageName, Ears> ears;
    int deliveries = 0; // under way, one within the other
};

} // namespace game
