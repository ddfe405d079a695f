/*
 * Keeps the list of names that were registered, so that removal matches it even if AddMessage
 * would answer differently by then.
 */
#include "ui/MessageListener.h"

#include <utility>

#include "ui/MessageManager.h"

namespace game
{

void MessageListener::RegisterMessages()
{
    // A repeated call thus replaces the registration; otherwise each message would arrive twice.
    RemoveMessages();
    messageList = AddMessage();
    for (const auto name : messageList)
        MessageManager::Instance().RegisterMessage(name, *this);
}

void MessageListener::RemoveMessages()
{
    // The list is emptied first, so a second removal, as in the destructor, does nothing.
    for (const auto name : std::exchange(messageList, {}))
        MessageManager::Instance().RemoveMessageListener(name, *this);
}

} // namespace game
