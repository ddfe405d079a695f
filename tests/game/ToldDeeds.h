// What the day's tasks have been told of the player since the listener was made.
#pragma once

#include <set>

#include "config/TaskRecords.h"
#include "ui/messages/MessageListener.h"
#include "ui/messages/MessageName.h"

namespace game
{

class ToldDeeds : public MessageListener
{
public:
    using Deeds = std::set<DailyTaskType>;

    ToldDeeds()
    {
        On(MessageName::PlayerDid, [this](DailyTaskType deed) { told.insert(deed); });
    }

    Deeds Take() { return std::exchange(told, {}); }

private:
    Deeds told;
};

} // namespace game
