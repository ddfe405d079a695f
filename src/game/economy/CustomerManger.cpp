/*
 * Counts the customers waiting at each place of a map, keeps the count between 0 and the capacity,
 * and tells listeners about changes. Adding and removing both go through Change, which also marks
 * the counts for saving.
 */
#include "game/economy/CustomerManger.h"

#include <algorithm>

#include "foundation/SceneDataHandle.h"
#include "game/state/SingletonManager.h"
#include "ui/MessageManager.h"

namespace game
{

CustomerManger::CustomerManger(SceneId map)
    : counts(SingletonManager::Instance().SceneDataHandle(map).CustomerSaveStr.GetJson<PlaceNumbers>()),
      save([this, map] { SingletonManager::Instance().SceneDataHandle(map).CustomerSaveStr.SetJson(counts); })
{
}

void CustomerManger::AddBiCustomer(BusinessType place, int number, int capacity)
{
    // 4 waiting and 3 more with room for 5 gives 5; the rest are dropped.
    Change(place, std::min(counts[place] + number, capacity), true);
}

void CustomerManger::MinusCustomer(BusinessType place, int number)
{
    Change(place, std::max(counts[place] - number, 0), false);
}

void CustomerManger::Change(BusinessType place, int number, bool added)
{
    // Has to be read before the count is replaced.
    const bool wasEmpty = IsEmpty(place);
    counts.Set(static_cast<int>(place), number);
    save.Changed();

    const auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::CustomerNumberChange, place, added);
    if (BusinessTypeUtil::IsElevator(place))
        messages.SendMessage(MessageName::ElCustomerNumberChange, added);
    // For a business, going from 0 to 3 or from 2 to 0 sends this, while 3 to 5 does not.
    if (!BusinessTypeUtil::IsBuildingType(place) && (added ? wasEmpty : IsEmpty(place)))
        messages.SendMessage(MessageName::BiCustomerStateChange, place);
}

} // namespace game
