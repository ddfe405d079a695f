#include "scene/CustomerItem.h"

#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/building/CustomerMoveController.h"
#include "guide/GuideManager.h"
#include "scene/FigureSpeed.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

COMPONENT(CustomerItem)

using engine::Vec3;

// The queue in the hall runs before the door, its head at the elevator.
constexpr Vec3 hallEntryPoint{0, -40, 0};
constexpr Vec3 hallFront{-245, -40, 0};
constexpr float hallPlaceGap = 65;
// Business floors: the queue runs from the elevator to the counter, where its head stands.
constexpr Vec3 elevatorDoor{-92, 0, 0};
constexpr float businessPlaceGap = 38;
constexpr Vec3 firstSeatPos{420, 10, 0};
constexpr Vec3 secondSeatPos{250, 10, 0};
constexpr Vec3 exitPos{125, 36, 0};
constexpr float seatSpeed = 150;

constexpr float hallEnterTime = 1; // what CustomerMoveController::ENTER_HALL_TIME counts on
constexpr float hallMoveTime = 2;
constexpr float businessMoveTime = 0.8f;
constexpr float leaveTime = 1;
constexpr float nearEnough = 2;

Vec3 HallPlace(int place)
{
    return hallFront + Vec3{hallPlaceGap * static_cast<float>(place - 1), 0, 0};
}

// The pictures in the car stand in rows of three, from the car's floor upwards.
Vec3 CarPlace(int total, int place)
{
    const int row = (place - 1) / 3;
    const int column = (place - 1) % 3;
    const int inRow = std::min(total - 3 * row, 3);
    const float gap = 30;
    return {gap * (static_cast<float>(inRow - 1) / 2 - static_cast<float>(column)), 16.0f * static_cast<float>(row), 0};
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

void CustomerItem::ChooseLook()
{
    if (customerId.empty())
        customerId = CustomerMoveController::Instance().RandomCustomerId();
}

void CustomerItem::ShowWalker(std::string_view clip, bool loop, int sortingOrder)
{
    _CustomerSpr->SetEnabled(false);
    _SkeletonAnim->Host().SetActive(true);
    if (!isWalker)
    {
        ChooseLook();
        _SkeletonAnim->SetData(ThemeUtil::GetCustomerActionDataAsset(customerId));
        isWalker = true;
    }
    ApplySpeed();
    _SkeletonAnim->SetSortingOrder(sortingOrder);
    _SkeletonAnim->Play(clip, loop);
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
    if (isWalker)
        _SkeletonAnim->SetTimeScale(FigureSpeed());
}

void CustomerItem::ShowGuideMark() const
{
    _CusParticle->SetActive(!GuideManager::Instance().CustomerActionGuideFinished());
}

void CustomerItem::Face(bool right)
{
    Host().SetRotation({0, right ? 180 : 0, 0});
}

void CustomerItem::Go(Way newWay, const Vec3& newTarget, float seconds)
{
    way = newWay;
    target = newTarget;
    moveSpeed = glm::distance(Host().Position(), target) / seconds;
}

void CustomerItem::EnterHall(int place)
{
    ShowWalker("jinmen", false, 5 - place);
    Face(false);
    hallPlace = HallPlace(place);
    Go(Way::IntoHall, hallEntryPoint, hallEnterTime);
    moveSpeed += glm::distance(hallEntryPoint, hallPlace) / hallEnterTime;
    ShowGuideMark();
}

void CustomerItem::LineUpHall(int place)
{
    ShowWalker("walk", true, 5 - place);
    Face(false);
    Host().SetPosition(hallFront);
    Go(Way::ToPlace, HallPlace(place), hallMoveTime);
    ShowGuideMark();
}

void CustomerItem::HallMoveToEl(int place)
{
    ShowWalker("walk", true, 5 - place);
    Face(false);
    Go(Way::ToPlace, HallPlace(place), hallMoveTime);
}

void CustomerItem::HallUnload()
{
    if (way != Way::None)
        way = Way::Aboard; // without a stop at the place where it would have waited
    _SkeletonAnim->Play("chudianti", false);
    StartRoutine(Leave());
}

void CustomerItem::EnterEl(int total, int place, const std::string& id)
{
    _TweenAlpha->PlayForward();
    RefreshEl(total, place, id);
    ShowGuideMark();
}

void CustomerItem::RefreshEl(int total, int place, const std::string& id)
{
    customerId = id;
    ChooseLook();
    _SkeletonAnim->Host().SetActive(false);
    _CustomerSpr->SetEnabled(true);
    ThemeUtil::SetThemeSprite(*_CustomerSpr, {}, customerId); // the figure may come from another map
    _CustomerSpr->SetDepth(CustomerMoveController::Instance().GetElevatorMaxShowCus() - place + 1);
    Host().SetPosition(CarPlace(total, place));
    way = Way::None;
    Face(true);
}

void CustomerItem::ElUnLoad()
{
    Face(true);
    _TweenAlpha->PlayReverse();
    StartRoutine(Leave());
}

void CustomerItem::BusinessLoad(int place, const std::string& id)
{
    customerId = id;
    Host().SetPosition(elevatorDoor);
    QueueInBusiness("jinmen", place);
    ShowGuideMark();
}

void CustomerItem::QueueInBusiness(std::string_view clip, int place)
{
    ShowWalker(clip, clip == "walk", 4 - place);
    Face(true);
    Go(Way::ToPlace, {-businessPlaceGap * static_cast<float>(place - 1), 0, 0}, businessMoveTime);
}

void CustomerItem::MoveToEat(int seat, bool isPair)
{
    ShowWalker("walk", true, 4 - seat);
    Face(true);
    turnAtSeat = !isPair || seat > 1;
    way = Way::ToSeat;
    target = turnAtSeat ? secondSeatPos : firstSeatPos;
    moveSpeed = seatSpeed;
}

void CustomerItem::BusinessUnLoad()
{
    ChooseLook();
    ShowOther(ThemeUtil::GetCustomerOutDataAsset(customerId), 1);
    const auto& place = Host().Position();
    const bool isSeated = place.x > exitPos.x;
    if (isSeated)
        Host().SetPosition(place.x, exitPos.y);
    Face(!isSeated);
    Go(Way::Out, exitPos, leaveTime);
    StartRoutine(Leave());
}

void CustomerItem::OnItemFixedUpdate()
{
    if (way == Way::None)
        return;
    const auto left = target - Host().Position();
    const float distance = glm::length(left);
    const float step = moveSpeed * FigureSpeed() * engine::Clock::fixedStep;
    if (distance > step)
        Host().SetPosition(Host().Position() + left * (step / distance));
    else
        Host().SetPosition(target);
    if (distance - step <= nearEnough)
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
        return;
    case Way::ToSeat:
        ShowOther(ThemeUtil::GetCustomerEatDataAsset(customerId), _SkeletonAnim->SortingOrder());
        Face(!turnAtSeat);
        return;
    case Way::Aboard:
        return;
    case Way::Out:
        return Recycle();
    default:
        _SkeletonAnim->Play("daiji", false);
    }
}

// When the node is switched off, the routine ends with it: a figure is given back only once.
engine::Routine CustomerItem::Leave()
{
    _CusParticle->SetActive(false);
    co_await engine::Seconds{leaveTime};
    Recycle();
}

void CustomerItem::Recycle()
{
    _CusParticle->SetActive(false);
    ResetData();
    CustomerMoveController::Instance().RecycleCusItem(Host());
}

} // namespace game
