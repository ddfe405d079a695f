#include "scene/ElevatorContent.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "game/economy/CustomerManger.h"
#include "game/economy/CustomerMoveController.h"
#include "game/economy/ElevatorManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorContent> elevatorContent("ElevatorContent");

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
    return {ElCustomerNumberChange,
            LevelUpElevator,
            UnlockNewDirector,
            LevelUpDirector,
            SpeedUpStateChange,
            CloseDecorationView,
            LevelUpCurrentEquippedMascot,
            MascotEquipStateChange,
            LanguageChange};
}

void ElevatorContent::HandleMessage(const MessageBody& message)
{
    switch (message.name)
    {
    case MessageName::ElCustomerNumberChange:
        if (IsInSight())
            SoundManager::Instance().PlayElevatorClip(AudioClipType::Elevator_Load);
        return UpdateCustomerLabel();
    case MessageName::LanguageChange:
        return UpdateCustomerLabel();
    case MessageName::CloseDecorationView:
        if (message.Get<BusinessType>(0) != BusinessType::Elevator)
            return;
        _DecoratePar->Play();
        return _ElevatorDecoration->UpdateDecoration(true);
    default:
        car->UpdateSpeeds();
    }
}

void ElevatorContent::OnItemInit()
{
    auto& figures = CustomerMoveController::Instance();
    figures.SetElevatorTransform(*_PeopleTrans);
    figures.InitElCustomer();
    car.emplace(Now());
    ShowCar();
    UpdateCustomerLabel();
}

void ElevatorContent::OnItemUpdate()
{
    car->Update(Now(), engine::World::Instance().Time().Delta());
    ShowCar();
}

bool ElevatorContent::IsInSight() const
{
    const float height = _Elevator->WorldPosition().y * engine::Screen::unitsPerWorld;
    return std::abs(height) < engine::Screen::Current().UnitSize().y / 2;
}

void ElevatorContent::ShowCar() const
{
    _Elevator->SetPosition(0, car->Height());
    _CusSlider->SetValue(car->Progress());
    _CusSlider->Host().SetScale(car->Progress() > 0 ? 1.0f : 0.0f);
}

void ElevatorContent::UpdateCustomerLabel() const
{
    const auto& managers = SingletonManager::Instance();
    customerCount.Show(managers.CustomerManger().CurCustomerNum(BusinessType::Elevator),
                       managers.ElevatorManager().GetMaxlib());
}

} // namespace game
