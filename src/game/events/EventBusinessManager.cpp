/*
 * Keeps the list of chosen businesses, at most one to a floor, and writes the whole of it to the
 * common save after each change. A change first alters the list, then saves, then sends its
 * message, so that listeners who ask back find the new state. The number of businesses that share
 * the event's theme is counted afresh at each question, and the profit follows from it.
 */
#include "game/events/EventBusinessManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/events/EventDataManager.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

using Saved = Dictionary<std::string, EventBusinessSaveModel>; // by the number of the floor

} // namespace

EventBusinessManager::EventBusinessManager()
{
    for (const auto& [pos, business] : CommonDataHandle::Instance().EventBusinessSaveDic.GetJson<Saved>())
    {
        if (business.BiId <= TownOf(business.BiSceneId).Floors) // not one that another version knows
            businesses.push_back(business);
    }
}

void EventBusinessManager::SaveBusinesses() const
{
    // The floor is the key, so the save has room for one business on each. AddBusiness and the
    // moves keep floors distinct, or one of two would be lost here.
    Saved saved;
    for (const auto& business : businesses)
        saved[std::to_string(business.Pos)] = business;
    CommonDataHandle::Instance().EventBusinessSaveDic.SetJson(saved);
}

const EventBusinessSaveModel* EventBusinessManager::EventBusinessModel(int pos) const
{
    // The pointer leads into the list. It holds only until a business is added or removed.
    const auto found = std::ranges::find(businesses, pos, &EventBusinessSaveModel::Pos);
    return found == businesses.end() ? nullptr : &*found;
}

const EventBusinessSaveModel* EventBusinessManager::Find(SceneId map, int biId) const
{
    const auto found = std::ranges::find_if(businesses, [&](const auto& business)
                                            { return business.BiSceneId == map && business.BiId == biId; });
    return found == businesses.end() ? nullptr : &*found;
}

void EventBusinessManager::AddBusiness(SceneId map, int biId, int pos)
{
    // Counted before the change, because a replacement can raise the number, lower it or leave it:
    // one business of the theme in place of another sends no SameThemeBusinessNumChange.
    const int before = SameThemeBusinessNum();
    // A business that already stands on another floor is not looked for here. SelectedAll asks
    // ContainsBusiness first.
    const auto former = std::ranges::find(businesses, pos, &EventBusinessSaveModel::Pos);
    (former == businesses.end() ? businesses.emplace_back() : *former) = {biId, map, pos};
    SaveBusinesses();
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::AddBusiness, pos);
    if (SameThemeBusinessNum() != before)
        messages.SendMessage(MessageName::SameThemeBusinessNumChange);
}

void EventBusinessManager::MoveBusiness(int pos, int newPos)
{
    const auto moved = std::ranges::find(businesses, pos, &EventBusinessSaveModel::Pos);
    // A move to its own floor ends here too, since the business itself is found there.
    if (moved == businesses.end() || EventBusinessModel(newPos))
        return;
    moved->Pos = newPos;
    SaveBusinesses();
    MessageManager::Instance().SendMessage(MessageName::MoveBusiness, pos, newPos);
}

void EventBusinessManager::MoveOrExchange(int pos, int newPos)
{
    const auto moved = std::ranges::find(businesses, pos, &EventBusinessSaveModel::Pos);
    const auto other = std::ranges::find(businesses, newPos, &EventBusinessSaveModel::Pos);
    // A free target makes this a plain move, with the message of a move. An empty starting floor
    // changes nothing.
    if (other == businesses.end())
        return MoveBusiness(pos, newPos);
    if (moved == businesses.end())
        return;
    // Only the floors change hands. Both entries keep their place in the list.
    std::swap(moved->Pos, other->Pos);
    SaveBusinesses();
    MessageManager::Instance().SendMessage(MessageName::ExchangeBusiness, pos, newPos);
}

void EventBusinessManager::RemoveBusiness(int pos)
{
    const auto found = std::ranges::find(businesses, pos, &EventBusinessSaveModel::Pos);
    if (found == businesses.end())
        return;
    // A copy, because the erase shifts the later entries and the message still needs the map and
    // the business.
    const auto removed = *found;
    businesses.erase(found);
    SaveBusinesses();
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::RemoveBusiness, pos, removed.BiSceneId, removed.BiId);
    if (removed.BiSceneId == EventDataManager::Instance().EventThemeId())
        messages.SendMessage(MessageName::SameThemeBusinessNumChange);
}

void EventBusinessManager::RemoveBusiness(SceneId map, int biId)
{
    // The floor is passed by value, so it outlives the entry that the pointer leads to.
    if (const auto* found = Find(map, biId))
        RemoveBusiness(found->Pos);
}

void EventBusinessManager::ResetData()
{
    // Sends no message of its own.
    businesses.clear();
    SaveBusinesses();
}

int EventBusinessManager::SameThemeBusinessNum() const
{
    return static_cast<int>(std::ranges::count(businesses, EventDataManager::Instance().EventThemeId(),
                                               &EventBusinessSaveModel::BiSceneId));
}

const std::vector<EventProfitModel>& EventBusinessManager::EventProfitModels() const
{
    return CsvConfigManager::Instance().GetEventProfitList(EventDataManager::Instance().EventSceneId());
}

float EventBusinessManager::Profit() const
{
    // The best tier reached counts, not the sum, and the order of the tiers does not matter. With
    // tiers of 2 for 0.1 and 4 for 0.25, three businesses add 0.1. Below the lowest tier it stays
    // 0.
    float best = 0;
    for (const int count = SameThemeBusinessNum(); const auto& tier : EventProfitModels())
        best = count >= tier.Num ? std::max(best, tier.Profit) : best;
    return best;
}

} // namespace game
