#include "scene/BusinessContent.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "scene/StoreyGrowth.h"
#include "ui/MessageName.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

COMPONENT(BusinessContent)

// Roof and sky above the floors, and the street below them.
constexpr float outsideHeight = 400 + 800;
constexpr float scrollFrames = 20;
constexpr std::size_t firstFloors = 4, floorsAFrame = 2; // a tall building rises beneath the splash, without a halt
constexpr float balancesHeight = 180;                    // what they cover of the view

BusinessDataManager& Businesses()
{
    return Managers().BiDataManager();
}

void SwitchOn(engine::Node& node, bool on)
{
    if (node.ActiveSelf() != on)
        node.SetActive(on);
}

} // namespace

void BusinessContent::OnItemInit()
{
    Businesses().OpenPaidBi();
    BuildFloors(firstFloors);
    OnClick(_MoveUpBtn, [this] { ScrollTo(TopHeight()); });
    OnClick(_MoveDownBtn, [this] { ScrollTo(0); });
    _ScrollView->AddDragStart([this] { StopRoutine(scrolling); }); // the player's finger goes first
    _ScrollView->AddMove([this] { OnScrollMoved(); });

    On(MessageName::UpdateBusinessPosToCenter, [this](BusinessType business) { ShowFloor(business); });
    On(MessageName::UnlockNewBusiness,
       [this]
       {
           const auto before = floors.size();
           BuildFloors(Businesses().TotalBiIds().size());
           if (const float hidden = HiddenHeight(); hidden > 0)
               ScrollTo(Height() + hidden);
           if (floors.size() > before)
               growing = StartRoutine(GrowStorey([this](float size) { RaiseTopFloor(size); }));
       });
}

bool BusinessContent::LacksFloors() const
{
    const auto& businesses = Businesses();
    const int last = static_cast<int>(floors.size());
    return last == 0 || (last < businesses.TotalBiIds().back() && businesses.BiUnlocked(last));
}

void BusinessContent::BuildFloors(std::size_t count)
{
    while (floors.size() < count && LacksFloors())
    {
        auto& floor = ResourceUtil::MakeItem(ResourceName::BiItem, _BiGrid->Host());
        floors.emplace_back(floor);
        floor.Get<BusinessItem>()->InitData(static_cast<int>(floors.size()));
    }
    StopRoutine(growing);
    for (const auto& floor : floors)
        floor->SetScale(1);
    _BiGrid->Reposition();
    const float height = _BiGrid->CellHeight() * static_cast<float>(floors.size());
    _Roof->SetPosition(0, height);
    _Area->SetHeight(height + _BiGrid->CellHeight() + outsideHeight);
    UpdateRoof();
    OnScrollMoved();
}

void BusinessContent::RaiseTopFloor(float size) const
{
    const float cell = _BiGrid->CellHeight();
    const float top = cell * (static_cast<float>(floors.size()) - 1 + size);
    floors.back()->SetScale({1, size, 1});
    floors.back()->SetPosition(0, top - cell * (1 + size) / 2);
    _Roof->SetPosition(0, top);
}

void BusinessContent::UpdateRoof()
{
    const bool isFinished = Businesses().UnlockedAllBusiness();
    _TopRoof->SetActive(isFinished);
    _RoofSkeleton->Host().SetActive(!isFinished);
    _RoofSkeleton->Play("animation01_0" + ThemeUtil::ThemeId(), true);
}

// The building never leaves the ground.
void BusinessContent::OnScrollMoved()
{
    if (Height() < 0)
        _ScrollView->ResetPosition();
    SwitchOn(*_MoveDownBtn, Height() > 5);
    SwitchOn(*_MoveUpBtn, TopHeight() > Height() + 5 && HiddenHeight() > 0); // not for the sky alone
}

void BusinessContent::ScrollTo(float height)
{
    StopRoutine(scrolling);
    if (_ScrollView->Enabled())
        scrolling = StartRoutine(PlayMoveScroll(height));
}

engine::Routine BusinessContent::PlayMoveScroll(float height)
{
    const float start = Height();
    for (float frame = 1; frame <= scrollFrames; ++frame)
    {
        const float share = frame / scrollFrames;
        const float eased = share * share * (3 - 2 * share);
        _ScrollView->MoveRelative({0, Height() - std::lerp(start, height, eased), 0});
        co_await engine::NextFrame{};
    }
    OnScrollMoved();
}

float BusinessContent::HiddenHeight() const
{
    const float top = _ScrollView->Host().ToLocal(floors.back()->WorldPosition()).y + _BiGrid->CellHeight() / 2;
    return top - _ScrollView->Panel().Window().top + balancesHeight;
}

void BusinessContent::ShowFloor(BusinessType business)
{
    const auto index = static_cast<std::size_t>(business) - 1;
    BuildFloors(index + 1);
    if (index >= floors.size())
        return;
    const float height = _ScrollView->Host().ToLocal(floors[index]->WorldPosition()).y;
    _ScrollView->MoveRelative({0, Height() - height, 0});
    OnScrollMoved();
}

void BusinessContent::OnLateUpdate()
{
    if (LacksFloors())
        BuildFloors(floors.size() + floorsAFrame);
    _ScrollView->SetEnabled(TopHeight() > 0);
    SwitchOn(*_MoveUpHint, floors.back()->Get<BusinessItem>()->CanOpen() && HiddenHeight() > _BiGrid->CellHeight() / 2);

    // What is out of sight goes on earning and is not drawn.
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
