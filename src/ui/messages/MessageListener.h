// Hears what is announced on the message bus. Windows, items and managers are listeners; each says what it does when:
//
//     On(MessageName::LanguageChange, [this] { ShowTexts(); });
//     On({MessageName::LevelUpHall, MessageName::LevelUpElevator}, [this](BusinessType place) { Refresh(place); });
//
// The message's values are the parameters of the function, which takes as many of them as it needs. Who wants to know
// the sender takes the whole message instead:
//
//     On(MessageName::ClickAvatar, [this](const MessageBody& message) { ShowBeside(message.sender); });
#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "ui/messages/MessageValue.h"

namespace engine
{
class Node;
}

namespace game
{

enum class MessageName : int;

struct MessageBody
{
    MessageName name;
    std::span<const MessageValue> param; // what they mean is up to the sender
    engine::Node* sender = nullptr;      // mostly unknown

    // Throws when there is no such value, or when it is of another type.
    template <class T> decltype(auto) Get(std::size_t index) const
    {
        static const MessageValue nothing;
        return (index < param.size() ? param[index] : nothing).template As<T>();
    }
};

class MessageListener
{
public:
    // What the bus calls, as long as somebody keeps it.
    struct Ear
    {
        std::function<void(const MessageBody&)> hear;
        const MessageListener& owner;
        bool isClosed = false;
    };

    MessageListener() = default;
    MessageListener(const MessageListener&) = delete;
    MessageListener& operator=(const MessageListener&) = delete;

    void RemoveMessages() // for good, also while it hears one
    {
        SetDeaf(true);
        ears.clear();
    }

protected:
    virtual ~MessageListener() { RemoveMessages(); }

    template <class F> void On(MessageName name, F action) { Listen(name, Unpack(std::move(action), &F::operator())); }
    template <class F> void On(std::initializer_list<MessageName> names, const F& action)
    {
        for (const auto name : names)
            On(name, action);
    }

    void SetDeaf(bool on); // for a while

private:
    using Hear = std::function<void(const MessageBody&)>;

    template <class F> static Hear Unpack(F action, void (F::*)(const MessageBody&) const) { return action; }
    template <class F, class... Values> static Hear Unpack(F action, void (F::*)(Values...) const)
    {
        return [action = std::move(action)](const MessageBody& message)
        {
            [&]<std::size_t... index>(std::index_sequence<index...>)
            { action(message.Get<std::remove_cvref_t<Values>>(index)...); }(std::index_sequence_for<Values...>{});
        };
    }

    void Listen(MessageName name, Hear hear);

    std::vector<std::shared_ptr<Ear>> ears;
};

} // namespace game
