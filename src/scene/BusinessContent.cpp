#include "scene/BusinessContent.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"
#include "game/economy/BusinessDataManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<BusinessContent> businessContent("BusinessContent");

// Roof and sky above the floors, and the street below them.
constexpr float outsideHeight = 400 + 800;
constexpr int scrollFrames = 20;

BusinessDataManager& Businesses()
{
    return SingletonManager::Instance().BiDataManager();
}

void SwitchOn(engine::Node& node, bool on)
{
    if (node.ActiveSelf() != on)
        node.SetActive(on);
}

} // namespace

void BusinessContent::Bind(engine::Fields& fields)
{
    fields("_BiGrid", _BiGrid)("_Roof", _Roof)("_RoofSkeleton", _RoofSkeleton)("_TopRoof", _TopRoof);
    fields("_ScrollView", _ScrollView)("_Area", _Area)("_HallTrans", _HallTrans);
    fields("_MoveUpBtn", _MoveUpBtn)("_MoveDownBtn", _MoveDownBtn);
}

std::vector<MessageName> BusinessContent::AddMessage()
{
    return {MessageName::UnlockNewBusiness, MessageName::UpdateBusinessPosToCenter};
}

void BusinessContent::HandleMessage(const MessageBody& message)
{
    if (message.name == MessageName::UpdateBusinessPosToCenter)
        return ShowFloor(message.Get<BusinessType>(0));
    BuildFloors();
    UpdateScrollBounds();
}

void BusinessContent::OnItemInit()
{
    Businesses().OpenPaidBi();
    BuildFloors();

    const auto scrollOnClick = [this](engine::Node& button, auto height)
    {
        button.SetActive(false);
        engine::Button::Of(button).SetClick(
            [this, height](auto&)
            {
                SoundManager::Instance().PlayBtnClip();
                ScrollTo(height());
            });
    };
    scrollOnClick(*_MoveUpBtn, [this] { return panelHeight + startPosition.y - contentHeight; });
    scrollOnClick(*_MoveDownBtn, [this] { return startPosition.y; });
    _ScrollView->AddMove([this] { OnScrollMoved(); });
    StartRoutine(InitPos());
}

void BusinessContent::BuildFloors()
{
    const auto& businesses = Businesses();
    const int wanted =
        std::min(businesses.UnlockBiLevelDic().Count() + 1, static_cast<int>(businesses.TotalBiIds().size()));
    while (std::ssize(floors) < wanted)
    {
        auto& floor = engine::Templates::Instance().Instantiate(ResourceUtil::GetPrefab(ResourceName::BiItem, false),
                                                                _BiGrid->Host());
        floors.emplace_back(floor);
        floor.Get<BusinessItem>()->InitData(static_cast<int>(floors.size()));
    }
    _BiGrid->Reposition();
    _Roof->SetPosition(0, _BiGrid->CellHeight() * static_cast<float>(floors.size()));
    UpdateRoof();
}

void BusinessContent::UpdateRoof()
{
    const bool isFinished = Businesses().UnlockedAllBusiness();
    _TopRoof->SetActive(isFinished);
    _RoofSkeleton->Host().SetActive(!isFinished);
    _RoofSkeleton->Play("animation01_0" + ThemeUtil::ThemeId(), true);
}

void BusinessContent::UpdateScrollBounds()
{
    contentHeight = _BiGrid->CellHeight() * static_cast<float>(floors.size() + 1) + outsideHeight;
    _Area->SetHeight(contentHeight);
    _ScrollView->SetEnabled(CanScroll());
}

engine::Routine BusinessContent::InitPos()
{
    co_await engine::NextFrame{};
    startPosition = _ScrollView->Host().Position();
    hallStartY = _HallTrans->WorldPosition().y;
    panelHeight = _ScrollView->Panel().Height();
    UpdateScrollBounds();
    OnScrollMoved();
}

void BusinessContent::OnScrollMoved()
{
    auto& view = *_ScrollView;
    if (hallStartY < _HallTrans->WorldPosition().y)
        view.MoveRelative(startPosition - view.Host().Position());
    const float height = view.Panel().ClipOffset().y;
    SwitchOn(*_MoveDownBtn, height > 5);
    SwitchOn(*_MoveUpBtn, contentHeight - panelHeight > height + 5);
}

void BusinessContent::ScrollTo(float height)
{
    StopAllRoutines();
    if (CanScroll())
        StartRoutine(PlayMoveScroll({0, height - _ScrollView->Host().Position().y, 0}));
}

engine::Routine BusinessContent::PlayMoveScroll(engine::Vec3 way)
{
    for (int i = 0; i < scrollFrames; ++i)
    {
        _ScrollView->MoveRelative(way / static_cast<float>(scrollFrames));
        co_await engine::NextFrame{};
    }
    OnScrollMoved();
}

void BusinessContent::ShowFloor(BusinessType business)
{
    const auto index = static_cast<std::size_t>(business) - 1;
    if (index >= floors.size())
        return;
    auto& view = _ScrollView->Host();
    const float height = view.ToLocal(floors[index]->WorldPosition()).y;
    _ScrollView->MoveRelative({0, std::min(-height, startPosition.y) - view.Position().y, 0});
    OnScrollMoved();
}

// What is out of sight goes on earning and is not drawn.
void BusinessContent::OnLateUpdate()
{
    const auto window = _ScrollView->Panel().Window();
    const float cell = _BiGrid->CellHeight();
    float height = _ScrollView->Host().ToLocal(_BiGrid->Host().WorldPosition()).y;
    for (const auto& floor : floors)
    {
        floor->SetDrawn(height + cell > window.bottom && height - cell < window.top);
        height += cell;
    }
}

} // namespace game
