/*
 * Keeps a number for each prop id in a dictionary that is read from one save slot and written back
 * whole after a change. Taking a prop is a check followed by adding -1, so gains and uses share
 * the same saving and message. The three classes at the end differ only in their slot, table and
 * message.
 */
#include "game/boosts/HeldProps.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

template <class Row> std::vector<std::string> IdsOf(const std::vector<Row>& rows, std::string Row::* id)
{
    std::vector<std::string> ids;
    std::ranges::transform(rows, std::back_inserter(ids), id);
    return ids;
}

} // namespace

HeldProps::HeldProps(Slot<std::string>& saved, const std::vector<std::string>& ids, MessageName message)
    : saved(saved),
      message(message),
      props(saved.GetJson<Props>())
{
    // New ids start at 0. Saved ids that the tables lack keep their numbers, as nothing is
    // removed.
    for (const auto& id : ids)
        props.emplace(id, PropNumSaveModel{id}); // unless it is there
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
    if (found == props.end())
        return;
    // Nothing here stops the number at 0. UseProp checks before it passes -1, and whoever else
    // passes a negative count has to do the same.
    found->second.Num += count;
    saved.SetJson(props);
    MessageManager::Instance().SendMessage(message);
}

bool HeldProps::UseProp(const std::string& id)
{
    if (!HasProp(id))
        return false;
    AddPropNum(id, -1);
    return true;
}

// Only rows of the type DirectorBox are entered; boxes of other types are ignored unless the save
// already has them.
HeldBoxes::HeldBoxes()
    : HeldProps(
          CommonDataHandle::Instance().BoxPropNumSaveStr,
          IdsOf(CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox), &ShopBoxConfigModel::BoxId),
          MessageName::BoxPropNumChange)
{
}

HeldIncomeProps::HeldIncomeProps()
    : HeldProps(CommonDataHandle::Instance().IncomePropNumSaveStr,
                IdsOf(CsvConfigManager::Instance().ShopIncomePropConfigList(), &ShopIncomePropConfigModel::PropId),
                MessageName::IncomePropNumChange)
{
}

HeldSkipProps::HeldSkipProps()
    : HeldProps(CommonDataHandle::Instance().SkipPropNumSaveStr,
                IdsOf(CsvConfigManager::Instance().ShopSkipPropConfigList(), &ShopSkipPropConfigModel::PropId),
                MessageName::SkipPropNumChange)
{
}

} // namespace game
