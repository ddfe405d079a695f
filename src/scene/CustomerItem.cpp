#include "scene/CustomerItem.h"

#include <algorithm>
#include <array>
#include <cstdlib>

#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "game/building/CustomerMoveController.h"
#include "guide/GuideManager.h"
#include "scene/FigureSpeed.h"
#include "scene/Walk.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

COMPONENT(CustomerItem)

using engine::Vec3;

// Motions of people: "jinmen" comes in at a door, "daiji" stands and waits, "appear" does so and fades in.

constexpr float leastExit = 0.3f; // seconds in which somebody can walk out of the car

// People come through the hall's door side by side. The queue runs before it, its head at the elevator.
constexpr float doorGap = 34;
constexpr Vec3 hallFront{-245, -40, 0};
constexpr float hallPlaceGap = 65;
// Before the elevator, in the car's units: where those wait who have just stepped out.
constexpr Vec3 landing{104, 8, 0};
// Business floors: the queue runs from the elevator to the counter, where its head stands.
constexpr float businessPlaceGap = 38;
constexpr Vec3 firstSeatPos{420, 10, 0};
constexpr Vec3 secondSeatPos{250, 10, 0};
constexpr Vec3 exitPos{125, 36, 0}; // behind the stand

Vec3 HallDoor(int place, float y)
{
    return {doorGap * (static_cast<float>(place) - 2.5f), y, 0};
}

Vec3 HallPlace(int place)
{
    return hallFront + Vec3{hallPlaceGap * static_cast<float>(place - 1), 0, 0};
}

// People in the car stand in rows of three, the first ones in the background.
Vec3 CarPlace(int place)
{
    constexpr std::array columns{0.0f, 34.0f, -34.0f};
    const auto [row, column] = std::div(place - 1, static_cast<int>(columns.size()));
    const float shift = row % 2 == 0 ? 0 : 17;
    return {columns[static_cast<std::size_t>(column)] + shift, 14 - 10 * static_cast<float>(row), 0};
}

Vec3 BusinessPlace(int place)
{
    return {-businessPlaceGap * static_cast<float>(place - 1), 0, 0};
}

} // namespace

void CustomerItem::OnItemInit()
{
    On(MessageName::SpeedUpStateChange, [this] { ApplySpeed(); });
}

void CustomerItem::ResetData()
{
    isWalker = false;
    way = Way::None;
    customerId.clear();
    Host().SetPosition({0, 0, 0});
}

void CustomerItem::ShowWalker(std::string_view clip, bool loop, int sortingOrder)
{
    if (!isWalker)
    {
        if (customerId.empty())
            customerId = CustomerMoveController::Instance().RandomCustomerId();
        _SkeletonAnim->SetData(ThemeUtil::GetCustomerActionDataAsset(customerId));
        isWalker = true;
    }
    ApplySpeed();
    _SkeletonAnim->SetSortingOrder(sortingOrder);
    _SkeletonAnim->Play(clip, loop);
    _CusParticle->SetActive(!GuideManager::Instance().CustomerActionGuideFinished());
}

void CustomerItem::ShowOther(const engine::FigureData* figure, int sortingOrder)
{
    _SkeletonAnim->SetData(figure);
    _SkeletonAnim->SetSortingOrder(sortingOrder);
    _SkeletonAnim->Play("animation", true);
    isWalker = false;
}

void CustomerItem::ApplySpeed()
{
    constexpr float fastestLegs = 3; // faster ones only flicker
    const float hurry = way == Way::None ? 1 : moveSpeed / walkSpeed;
    if (isWalker)
        _SkeletonAnim->SetTimeScale(std::min(FigureSpeed() * hurry, fastestLegs));
}

void CustomerItem::Face(bool right)
{
    Host().SetRotation({0, right ? 180 : 0, 0});
}

void CustomerItem::StandAt(const Vec3& place, std::string_view clip, int sortingOrder, bool right)
{
    way = Way::None;
    ShowWalker(clip, false, sortingOrder);
    Host().SetPosition(place);
    Face(right);
}

void CustomerItem::Go(Way newWay, const Vec3& newTarget, bool right, float speed)
{
    way = newWay;
    target = newTarget;
    looksRight = right;
    moveSpeed = speed;
    ApplySpeed();
    Face(target.x > Host().Position().x);
}

void CustomerItem::GoInTime(const Vec3& newTarget, bool right, float seconds)
{
    constexpr float leastTime = 0.1f; // a fast car does not wait for the steps of one or two
    const float speed = glm::distance(Host().Position(), newTarget) / std::max(seconds, leastTime);
    Go(Way::ToPlace, newTarget, right, std::max(speed, walkSpeed));
}

void CustomerItem::EnterHall(int place)
{
    StandAt(HallDoor(place, 0), "jinmen", 5 - place, false);
    const auto door = HallDoor(place, hallFront.y);
    hallPlace = HallPlace(place);
    const float length = glm::distance(Host().Position(), door) + glm::distance(door, hallPlace);
    Go(Way::IntoHall, door, false, length / CustomerMoveController::ENTER_HALL_TIME);
}

void CustomerItem::LineUpHall(int place)
{
    StandAt(HallPlace(place), "daiji", 5 - place, false);
}

void CustomerItem::HallMoveToEl(int place)
{
    ShowWalker("walk", true, 5 - place);
    Go(Way::ToPlace, HallPlace(place), false);
}

void CustomerItem::EnterEl(int place, float seconds)
{
    ShowWalker("walk", true, 0);
    GoInTime(CarPlace(place), true, seconds);
}

void CustomerItem::LineUpEl(int place)
{
    StandAt(CarPlace(place), "appear", 0, true);
}

void CustomerItem::RefreshEl(int place)
{
    ShowWalker("walk", true, 0);
    Go(Way::ToPlace, CarPlace(place), true);
}

// A fast car would be gone while they are still in its shaft: its people are seen from the landing on.
void CustomerItem::ElUnLoad(int place, float seconds)
{
    const auto exit = landing - BusinessPlace(place);
    if (seconds < leastExit)
        return StandAt(exit, "daiji", 0, true);
    ShowWalker("walk", true, 0);
    GoInTime(exit, true, seconds);
}

void CustomerItem::BusinessLoad(int place)
{
    StandAt(exitPos, "jinmen", 1, false);
    Go(Way::ToPlace, BusinessPlace(place), true);
}

void CustomerItem::BusinessLine(int place)
{
    ShowWalker("walk", true, 4 - place);
    Go(Way::ToPlace, BusinessPlace(place), true);
}

void CustomerItem::BusinessWait()
{
    ShowWalker("walk", true, 1);
    Go(Way::Out, exitPos, true);
}

void CustomerItem::MoveToEat(int seat, bool isPair)
{
    const bool sitsAtTable = isPair && seat == 1;
    ShowWalker("walk", true, 4 - seat);
    Go(Way::ToSeat, sitsAtTable ? firstSeatPos : secondSeatPos, sitsAtTable);
}

void CustomerItem::BusinessUnLoad()
{
    if (isWalker)
        return BusinessWait();
    ShowOther(ThemeUtil::GetCustomerOutDataAsset(customerId), 1);
    Host().SetPosition(Host().Position().x, exitPos.y);
    Go(Way::Out, exitPos, true);
}

void CustomerItem::OnItemUpdate()
{
    if (way != Way::None && Walk(Host(), target, moveSpeed * FigureSpeed()))
        Arrive();
}

void CustomerItem::Arrive()
{
    switch (std::exchange(way, Way::None))
    {
    case Way::IntoHall:
        way = Way::ToPlace;
        target = hallPlace;
        _SkeletonAnim->Play("walk", true);
        return Face(target.x > Host().Position().x);
    case Way::ToSeat:
        ShowOther(ThemeUtil::GetCustomerEatDataAsset(customerId), _SkeletonAnim->SortingOrder());
        return Face(looksRight);
    case Way::Out:
        return Recycle();
    default:
        ApplySpeed();
        _SkeletonAnim->Play("daiji", false);
        Face(looksRight);
    }
}

void CustomerItem::Recycle()
{
    _CusParticle->SetActive(false);
    ResetData();
    CustomerMoveController::Instance().RecycleCusItem(Host());
}

} // namespace game
