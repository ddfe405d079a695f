#include "scene/ElevatorContent.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/economy/BusinessDataManager.h"
#include "game/economy/CustomerManger.h"
#include "game/economy/CustomerMoveController.h"
#include "game/economy/ElevatorManager.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorContent> elevatorContent("ElevatorContent");

constexpr float nearEnough = 3;
constexpr float walkTime = 0.2f; // those who board set off so long before they count

constexpr auto hall = BusinessType::Hall;
constexpr auto car = BusinessType::Elevator;

SingletonManager& Managers()
{
    return SingletonManager::Instance();
}

CustomerManger& Customers()
{
    return Managers().CustomerManger();
}

float Now()
{
    return engine::World::Instance().Time().Now();
}

} // namespace

void ElevatorContent::Bind(engine::Fields& fields)
{
    fields("_Elevator", _Elevator)("_PeopleTrans", _PeopleTrans)("_CusSlider", _CusSlider);
    fields("_DecoratePar", _DecoratePar)("_ElevatorDecoration", _ElevatorDecoration);
    fields("_CustomerNumTrans", customerCount.badge)("_CustomersLabel", customerCount.label);
}

std::vector<MessageName> ElevatorContent::AddMessage()
{
    using enum MessageName;
    return {ElCustomerNumberChange, LevelUpElevator,     UnlockNewDirector,           LevelUpDirector,
            SpeedUpStateChange,     CloseDecorationView, LevelUpCurrentEquipedMascot, MascotEquipStateChange};
}

void ElevatorContent::HandleMessage(const MessageBody& message)
{
    if (message.name == MessageName::ElCustomerNumberChange)
        return UpdateCustomerLabel();
    if (message.name != MessageName::CloseDecorationView)
        return UpdateSpeeds();
    if (message.Get<BusinessType>(0) != car)
        return;
    _DecoratePar->Play();
    _ElevatorDecoration->UpdateDecoration(true);
}

void ElevatorContent::OnItemInit()
{
    auto& figures = CustomerMoveController::Instance();
    figures.SetElevatorTransfrom(*_PeopleTrans);
    figures.InitElCustomer();

    // What the car did when it last reached a floor begins anew, with those who are there now.
    controller.emplace();
    moveState = controller->ElMoveSaveModel();
    targetHeight = static_cast<float>(moveState.EndPosY);
    _Elevator->SetPosition(0, static_cast<float>(moveState.StartPosY));
    UpdateSpeeds();
    HandleFloor(static_cast<int>(moveState.StartPosY / ElevatorController::ONE_FLOOR_POS_Y));
    UpdateCustomerLabel();
}

void ElevatorContent::UpdateSpeeds()
{
    const auto& level = Managers().ElevatorManager().GetElDataModel();
    moveSpeed = ElevatorController::ONE_FLOOR_POS_Y / level.OneFloorMoveTime();
    loadingSpeed = level.LoadingSpeed();
}

void ElevatorContent::UpdateCustomerLabel() const
{
    customerCount.Show(Customers().CurCustomerNum(car), Capacity(car));
}

int ElevatorContent::Capacity(BusinessType place) const
{
    if (place == hall)
        return Managers().HallManager().GetMaxLib();
    if (place == car)
        return Managers().ElevatorManager().GetMaxlib();
    return Managers().BiDataManager().GetMaxlib(static_cast<int>(place));
}

bool ElevatorContent::IsFull(BusinessType place) const
{
    return Customers().IsFull(place, Capacity(place));
}

void ElevatorContent::OnItemUpdate()
{
    if (GuideManager::Instance().InGuidingPause)
        return;
    if (moveState.ElState == ElevatorState::Moving)
        return MoveCar();

    const float elapsed = Now() - stepStartTime;
    const float duration = static_cast<float>(batchSize) / loadingSpeed;
    if (duration > 0)
    {
        _CusSlider->SetValue(elapsed / duration);
        _CusSlider->Host().SetScale(1);
        if (!walkersSent && elapsed >= duration - walkTime)
        {
            walkersSent = true;
            if (moveState.ElState == ElevatorState::Loading)
                CustomerMoveController::Instance().CustomerEnterElevator(batchSize);
        }
    }
    if (elapsed >= duration)
        FinishTransfer();
}

void ElevatorContent::MoveCar()
{
    const float height = _Elevator->Position().y;
    const float step = moveSpeed * engine::World::Instance().Time().Delta();
    const float left = targetHeight - height;
    _Elevator->SetPosition(0, height + std::clamp(left, -step, step));
    if (std::abs(left) - step <= nearEnough)
        ArriveAtFloor();
}

// Up to the highest open business, and down again.
void ElevatorContent::ArriveAtFloor()
{
    const float height = targetHeight;
    const int floor = static_cast<int>(height / ElevatorController::ONE_FLOOR_POS_Y);
    HandleFloor(floor);
    const int highest = Managers().BiDataManager().UnlockBiLevelDic().Count();
    const bool goesUp = moveState.IsUp() ? floor < highest : floor < 1;
    targetHeight = static_cast<float>(floor + (goesUp ? 1 : -1)) * ElevatorController::ONE_FLOOR_POS_Y;
    moveState.StartPosY = height;
    moveState.EndPosY = targetHeight;
    controller->SetElMoveSaveModel(moveState);
}

void ElevatorContent::HandleFloor(int floor)
{
    const bool isEmpty = Customers().IsEmpty(car);
    if (floor > 0)
    {
        business = static_cast<BusinessType>(floor);
        if (isEmpty)
            moveState.EndPosY = targetHeight = 0;
        return BeginTransfer(isEmpty ? ElevatorState::Moving : ElevatorState::Unloading);
    }
    const bool goesOn = moveState.ElState == ElevatorState::Loading
                            ? IsFull(car)
                            : !isEmpty && (IsFull(car) || Customers().IsEmpty(hall));
    BeginTransfer(goesOn ? ElevatorState::Moving : ElevatorState::Loading);
}

void ElevatorContent::BeginTransfer(ElevatorState state)
{
    moveState.ElState = state;
    stepStartTime = Now();
    walkersSent = false;
    batchSize = BatchSize();
    _CusSlider->SetValue(0);
    _CusSlider->Host().SetScale(0); // shown as soon as the step has a length
}

int ElevatorContent::BatchSize() const
{
    const auto move = [this](BusinessType from, BusinessType to)
    { return std::min(Customers().CurCustomerNum(from), std::max(Capacity(to) - Customers().CurCustomerNum(to), 0)); };
    switch (moveState.ElState)
    {
    case ElevatorState::Loading:
        return move(hall, car);
    case ElevatorState::Unloading:
        return move(car, business);
    default:
        return 0;
    }
}

void ElevatorContent::FinishTransfer()
{
    if (moveState.ElState == ElevatorState::Loading)
        Load();
    else
        Unload();
}

void ElevatorContent::Load()
{
    if (batchSize > 0)
    {
        SoundManager::Instance().PlayElevatorClip(AudioClipType::Elevator_Load);
        Customers().MinusCustomer(hall, batchSize);
        Customers().AddBiCustomer(car, batchSize, Capacity(car));
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CustomerEnterElevator);
    }
    const bool leaves = IsFull(car) || (Customers().IsEmpty(hall) && Customers().IsNotEmpty(car));
    BeginTransfer(leaves ? ElevatorState::Moving : ElevatorState::Loading);
}

void ElevatorContent::Unload()
{
    if (batchSize > 0)
    {
        SoundManager::Instance().PlayElevatorClip(AudioClipType::Elevator_Load);
        Customers().MinusCustomer(car, batchSize);
        Customers().AddBiCustomer(business, batchSize, Capacity(business));
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CustomerInPaying);
        CustomerMoveController::Instance().CustomerEnterBusiness(business, batchSize);
    }
    if (Customers().IsEmpty(car))
        targetHeight = 0; // without a stop
    const bool leaves = Customers().IsEmpty(car) || IsFull(business);
    BeginTransfer(leaves ? ElevatorState::Moving : ElevatorState::Unloading);
}

} // namespace game
