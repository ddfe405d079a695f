#include "scene/BuildingScroll.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include <glm/common.hpp>

#include "engine/core/Templates.h"
#include "game/building/BusinessDataManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

COMPONENT(BuildingScroll)

// Roof and sky above the floors, and the street below them.
constexpr float outsideHeight = 400 + 800;
constexpr float glideTime = 0.33f; // seconds
constexpr float slabHeight = 24;   // of a building site, all of it that still counts as unseen
constexpr float stageHeight = 380; // of a festival, with its band
constexpr float roofHeight = 410;  // with all that is done there
constexpr float mostRaised = 180;  // from the street, with all guests in the hall in sight

} // namespace

void BuildingScroll::OnItemInit()
{
    OnClick(_MoveUpBtn, [this] { ScrollTo(std::min(Height() + HiddenHeight() + roofHeight, TopHeight())); });
    OnClick(_MoveDownBtn, [this] { ScrollTo(RestAt(0)); });
    _ScrollView->AddDragStart(
        [this]
        {
            StopScrolling(); // the player's finger goes first
            isPlayers = true;
        });
    _ScrollView->AddMove(
        [this]
        {
            if (Height() < 0) // the building never leaves the ground
                _ScrollView->ResetPosition();
            isPlayers = true;
        });
    _Floors->AddOpening([this] { ShowOpening(); });
    On(MessageName::UpdateBusinessPosToCenter, [this](BusinessType business) { ShowFloor(business); });
}

// Whoever has paid for a floor and has gone down from it meanwhile stays there.
void BuildingScroll::ShowOpening()
{
    if (_ScrollView->IsDragged() || Height() < paidAt - _Floors->FloorHeight() / 2)
        return;
    const bool isFinished = Managers().BiDataManager().UnlockedAllBusiness();
    if (const float hidden = HiddenHeight() + (isFinished ? SightHeight() : 0); hidden > 0)
        ScrollTo(Height() + hidden);
}

void BuildingScroll::ShowFloor(BusinessType business)
{
    if (const auto* floor = _Floors->Floor(business))
        MoveTo(RestAt(_ScrollView->Host().ToLocal(floor->WorldPosition()).y));
}

float BuildingScroll::HeightToSee(const engine::Vec3& place, float room) const
{
    const auto window = _ScrollView->Panel().Window();
    const float height = _ScrollView->Host().ToLocal(place).y;
    return RestAt(std::max(Height() + height - std::clamp(height, window.bottom + room, window.top - room), 0.0f));
}

void BuildingScroll::Show(const engine::Vec3& place)
{
    MoveTo(HeightToSee(place, 220));
}

void BuildingScroll::GlideTo(const engine::Vec3& place)
{
    constexpr float room = 520; // the floor that is meant and the one above it are seen whole, clear of the buttons
    ScrollTo(HeightToSee(place, room));
}

engine::Node* BuildingScroll::ArrowTo(const engine::Vec3& place) const
{
    constexpr float headRoom = 50, footRoom = 250; // with half a button, and the bar below
    const auto window = _ScrollView->Panel().Window();
    const float height = _ScrollView->Host().ToLocal(place).y;
    if (height > window.top - headRoom)
        return _MoveUpBtn.Get();
    return height < window.bottom + footRoom ? _MoveDownBtn.Get() : nullptr;
}

void BuildingScroll::UpdateArrows()
{
    _MoveDownBtn->SetActive(Height() > RestAt(0) + 5);
    _MoveUpBtn->SetActive(TopHeight() > Height() + 5 && HiddenHeight() + SightHeight() > 5); // not for the sky alone
}

float BuildingScroll::RestAt(float place) const
{
    const float hiddenAtStart = HiddenHeight() + Height();
    if (hiddenAtStart + SightHeight() <= 0) // all of it is seen from the street
        return 0;
    float hidden = hiddenAtStart - place;
    if (hidden > 0 && place < _Floors->FloorHeight() / 2) // rather the hall in whole
        hidden += std::exchange(place, 0.0f);
    if (hidden > 0)
        return hidden < BuildingFloors::siteHeight - slabHeight ? place + hidden : place;
    const float hiddenStage = SceneLevelManager::Instance().IsEvent() ? hidden + SightHeight() : 0;
    return hiddenStage > 0 && hiddenStage < mostRaised ? place + hiddenStage : place;
}

void BuildingScroll::StopScrolling()
{
    StopRoutine(std::exchange(scrolling, {}));
}

void BuildingScroll::MoveTo(float place)
{
    StopScrolling();
    isPlayers = false;
    _ScrollView->MoveRelative({0, Height() - place, 0});
}

void BuildingScroll::ScrollTo(float place)
{
    StopScrolling();
    isPlayers = false;
    if (_ScrollView->Enabled())
        scrolling = StartRoutine(PlayMoveScroll(place));
}

engine::Routine BuildingScroll::PlayMoveScroll(float place)
{
    const float start = Height();
    const double begun = engine::Now();
    for (float share = 0; share < 1;)
    {
        co_await engine::NextFrame{};
        share = std::min(engine::Since(begun) / glideTime, 1.0f);
        _ScrollView->MoveRelative({0, Height() - std::lerp(start, place, glm::smoothstep(0.0f, 1.0f, share)), 0});
    }
    scrolling = {};
}

float BuildingScroll::FloorsBottom() const
{
    return _ScrollView->Host().ToLocal(_Floors->Foot()).y;
}

float BuildingScroll::SightHeight() const
{
    if (SceneLevelManager::Instance().IsEvent())
        return stageHeight;
    return Managers().BiDataManager().UnlockedAllBusiness() ? roofHeight : 0;
}

float BuildingScroll::HiddenHeight() const
{
    return FloorsBottom() + _Floors->Height() - _ScrollView->Panel().Window().top + engine::Screen::Current().notch;
}

void BuildingScroll::OnLateUpdate()
{
    _Area->SetHeight(_Floors->Height() + _Floors->FloorHeight() + outsideHeight);
    _ScrollView->SetEnabled(TopHeight() > 0);
    if (!_ScrollView->Enabled()) // in a window that has grown, nobody could come back from the sky
        _ScrollView->ResetPosition();
    if (!Managers().BiDataManager().HasPaidBi())
        paidAt = Height();
    // The building has grown, or the screen has another size.
    if (const float rest = RestAt(Height()); !isPlayers && !scrolling && std::abs(rest - Height()) >= 1)
    {
        paidAt = std::min(paidAt, rest);
        ScrollTo(rest);
    }
    UpdateArrows();
    _MoveUpHint->SetActive(_Floors->CanOpenNext() && HiddenHeight() > BuildingFloors::siteHeight / 2);

    const auto window = _ScrollView->Panel().Window();
    const float bottom = FloorsBottom();
    _Floors->DrawBetween(window.bottom - bottom, window.top - bottom);
}

} // namespace game
