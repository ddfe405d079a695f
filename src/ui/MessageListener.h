// Hears messages of the bus. Windows and items are listeners that register themselves; they only say which messages
// they want, and what they do with them.
//
//     std::vector<MessageName> FloorItem::AddMessage() { return {MessageName::LevelUpBusiness}; }
//
//     void FloorItem::HandleMessage(const MessageBody& message) { Refresh(message.Get<BusinessType>(0)); }
#pragma once

#include <span>
#include <vector>

#include "engine/core/Object.h"
#include "ui/MessageName.h"
#include "ui/MessageValue.h"

namespace game
{

struct MessageBody
{
    MessageName name;
    std::span<const MessageValue> param; // what they mean is up to the sender

    // Throws when there is no such value, or when it is of another type.
    template <class T> T Get(std::size_t index) const
    {
        return (index < param.size() ? param[index] : MessageValue()).As<T>();
    }
};

class MessageListener
{
public:
    virtual void HandleMessage(const MessageBody&) {}
    void RemoveMessages();

protected:
    ~MessageListener() { RemoveMessages(); }

    // The messages to listen to.
    virtual std::vector<MessageName> AddMessage() { return {}; }

    void RegisterMessages();

private:
    friend class MessageManager;

    struct Life final : engine::Object
    {
    };

    std::vector<MessageName> messageList; // registered now
    Life life;                            // by which a message that is under way knows whether this is still there
};

} // namespace game
