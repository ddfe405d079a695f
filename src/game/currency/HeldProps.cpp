/*
 * Holds a count per prop id in a map that is loaded from one save slot and written back whole when
 * a count changes.
 */
#include "game/currency/HeldProps.h"

#include "ui/MessageManager.h"

namespace game
{

HeldProps::HeldProps(Slot<std::string>& saved, const std::vector<std::string>& ids, MessageName message)
    : saved(saved),
      message(message),
      props(saved.GetJson<Props>())
{
    // The ids are used just to fill an empty save, with one entry each; a filled save is taken as
    // it is.
    if (!props.empty())
        return;
    for (const auto& id : ids)
        props[id] = {id};
    saved.SetJson(props);
}

bool HeldProps::HasProp() const
{
    return std::ranges::any_of(props, [](const auto& entry) { return entry.second.Num > 0; });
}

int HeldProps::PropNum(const std::string& id) const
{
    const auto found = props.find(id);
    return found == props.end() ? 0 : found->second.Num;
}

void HeldProps::AddPropNum(const std::string& id, int count)
{
    const auto found = props.find(id);
    // An id without an entry changes nothing: no message goes out and nothing is saved.
    if (found == props.end())
        return;
    found->second.Num += count;
    MessageManager::Instance().SendMessage(message);
    saved.SetJson(props);
}

} // namespace game
