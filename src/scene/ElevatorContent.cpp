// Shows the elevator's car in its shaft.
#include <cmath>
#include <optional>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/ProgressBar.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/building/ElevatorCar.h"
#include "game/building/Place.h"
#include "game/SingletonManager.h"
#include "scene/CustomerCount.h"
#include "scene/ElevatorDecoration.h"

namespace game
{

namespace
{

float Now()
{
    return engine::World::Instance().Time().Now();
}

class ElevatorContent final : public Item
{
    engine::Ref<engine::Node> _Elevator; // moves
    engine::Ref<engine::Node> _PeopleTrans;
    engine::Ref<engine::ProgressBar> _CusSlider;
    engine::Ref<engine::Particles> _DecoratePar;
    engine::Ref<ElevatorDecoration> _ElevatorDecoration;
    engine::Ref<CustomerCount> _Customers;
    FIELDS(_Elevator, _PeopleTrans, _CusSlider, _DecoratePar, _ElevatorDecoration, _Customers)

    std::optional<ElevatorCar> car; // from the first frame on

    void OnItemInit() override
    {
        auto& figures = CustomerMoveController::Instance();
        figures.SetElevatorTransform(*_PeopleTrans);
        figures.InitElCustomer();
        car.emplace(Now());
        ShowCar();
        UpdateCustomerLabel();

        using enum MessageName;
        On(ElCustomerNumberChange,
           [this]
           {
               if (IsInSight())
                   SoundManager::Instance().PlayElevatorClip(AudioClipType::Elevator_Load);
               UpdateCustomerLabel();
           });
        On(LanguageChange, [this] { UpdateCustomerLabel(); });
        On({LevelUpElevator, UnlockNewDirector, LevelUpDirector, SpeedUpStateChange, LevelUpCurrentEquippedMascot,
            MascotEquipStateChange},
           [this] { car->UpdateSpeeds(); });
        On(CloseDecorationView,
           [this](BusinessType place)
           {
               if (place != BusinessType::Elevator)
                   return;
               _DecoratePar->Play();
               _ElevatorDecoration->UpdateDecoration(true);
           });
    }

    void OnItemUpdate() override
    {
        car->Update(Now(), engine::World::Instance().Time().Delta());
        ShowCar();
    }

    bool IsInSight() const
    {
        const float height = _Elevator->WorldPosition().y * engine::Screen::unitsPerWorld;
        return std::abs(height) < engine::Screen::Current().UnitSize().y / 2;
    }

    void ShowCar() const
    {
        _Elevator->SetPosition(0, car->Height());
        _CusSlider->SetValue(car->Progress());
        _CusSlider->Host().SetScale(car->Progress() > 0 ? 1.0f : 0.0f);
    }

    void UpdateCustomerLabel() const
    {
        auto& managers = SingletonManager::Instance();
        _Customers->Show(managers.CustomerManager().CurCustomerNum(BusinessType::Elevator),
                         managers.Place(BusinessType::Elevator).Capacity());
    }
};
COMPONENT(ElevatorContent)

} // namespace

} // namespace game
