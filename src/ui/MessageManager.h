// The message bus: features announce here what has changed, and every window and item that shows it hears of it at
// once.
//
//     MessageManager::Instance().SendMessage(MessageName::CustomerNumberChange, business, added);
//
// For the main thread. A listener may send, register and remove: who is registered meanwhile is first called by the
// next send, and who is removed is still called by the present one, unless it is gone.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <vector>

#include "foundation/Singleton.h"
#include "ui/MessageListener.h"

namespace game
{

class MessageManager : public Singleton<MessageManager>
{
public:
    // A listener that is registered twice is called twice, and must be removed twice.
    void RegisterMessage(MessageName name, MessageListener& listener);
    void RemoveMessageListener(MessageName name, MessageListener& listener);
    bool HasMessageListener(MessageName name) const { return messageDic.contains(name); }

    // Calls the listeners in the order of their registration and returns after the last one. A failure of one of them
    // is logged; neither the others nor the sender notice.
    template <class... Values> void SendMessage(MessageName name, const Values&... values) const
    {
        if (HasMessageListener(name))
            Deliver({name, std::array<MessageValue, sizeof...(Values)>{MessageValue(values)...}});
    }

private:
    struct Entry
    {
        MessageListener* listener;
        engine::Object::Ticket life;
    };
    using Listeners = std::vector<Entry>;

    void Deliver(const MessageBody& message) const;
    Listeners& Change(MessageName name);

    std::map<MessageName, std::shared_ptr<Listeners>> messageDic; // no empty lists
};

} // namespace game
