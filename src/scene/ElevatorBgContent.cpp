#include "scene/ElevatorBgContent.h"

#include "engine/core/Templates.h"
#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"
#include "game/economy/BusinessDataManager.h"
#include "game/state/SingletonManager.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorBgContent> elevatorBgContent("ElevatorBgContent");
const engine::ComponentType<ElevatorBgItem> elevatorBgItem("ElevatorBgItem");

} // namespace

void ElevatorBgContent::Bind(engine::Fields& fields)
{
    fields("_ElBgGrid", _ElBgGrid)("_ElTopTrans", _ElTopTrans)("_Wall", _Wall);
}

std::vector<MessageName> ElevatorBgContent::AddMessage()
{
    return {MessageName::UnlockNewBusiness, MessageName::UpgradeSeason};
}

void ElevatorBgContent::HandleMessage(const MessageBody& message)
{
    auto& grid = _ElBgGrid->Host();
    while (message.name == MessageName::UpgradeSeason && grid.ChildCount() > 0)
        grid.Child(0).Destroy();
    AddMissingFloorPieces();
}

void ElevatorBgContent::AddMissingFloorPieces()
{
    const auto& businesses = SingletonManager::Instance().BiDataManager();
    const int wanted = businesses.UnlockBiLevelDic().Count() + (businesses.UnlockedAllBusiness() ? 1 : 2);
    auto& grid = _ElBgGrid->Host();
    for (int floor = grid.ChildCount(); floor < wanted; ++floor)
        engine::Templates::Instance()
            .Instantiate(ResourceUtil::GetPrefab(ResourceName::ElBgItem, false), grid)
            .SetName(std::to_string(floor));
    _ElBgGrid->Reposition();

    const float height = _ElBgGrid->CellHeight() * static_cast<float>(grid.ChildCount());
    _Wall->SetHeight(height);
    _ElTopTrans->SetPosition(0, grid.Position().y + height);
}

void ElevatorBgItem::OnStart()
{
    _FoorLabel->SetText(Host().Name() == "0" ? "" : Host().Name());
}

} // namespace game
