/*
 * Keeps the number of customers at each place and tells listeners when it changes. Adding and
 * taking away both end in Change, which stores the number before it sends messages, so that
 * listeners read the new count.
 */
#include "game/building/CustomerManager.h"

#include <algorithm>

#include "foundation/saves/SceneDataHandle.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

CustomerManager::CustomerManager(SceneId map)
    : counts(SceneDataHandle::Of(map).CustomerSaveStr.GetJson<PlaceNumbers>()),
      save([this, map] { SceneDataHandle::Of(map).CustomerSaveStr.SetJson(counts); })
{
}

void CustomerManager::AddBiCustomer(BusinessType place, int number, int capacity)
{
    // A count already above the capacity, say 12 with room for 10, falls to 10.
    Change(place, std::min(counts[place] + number, capacity), true);
}

void CustomerManager::MinusCustomer(BusinessType place, int number)
{
    Change(place, std::max(counts[place] - number, 0), false);
}

void CustomerManager::Change(BusinessType place, int number, bool added)
{
    const bool wasEmpty = IsEmpty(place);
    counts.Set(static_cast<int>(place), number);
    save.Changed();

    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::CustomerNumberChange, place, added);
    if (BusinessTypeUtil::IsElevator(place))
        messages.SendMessage(MessageName::ElCustomerNumberChange, added);
    // Going from 0 to 3 sends this, from 3 to 5 does not.
    if (!BusinessTypeUtil::IsBuildingType(place) && (added ? wasEmpty : IsEmpty(place)))
        messages.SendMessage(MessageName::BiCustomerStateChange, place);
}

} // namespace game
