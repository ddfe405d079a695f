// Shows the elevator's car in its shaft.
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/ProgressBar.h"
#include "game/building/CustomerMoveController.h"
#include "game/maps/MapWork.h"
#include "scene/CustomerCount.h"
#include "scene/ElevatorDecoration.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Car height and progress are read anew from MapWork on every update, while the customer badge and
// the decoration change only on messages.
class ElevatorContent final : public ItemBase
{
    engine::Ref<engine::Node> _Elevator; // moves
    engine::Ref<engine::Node> _PeopleTrans;
    engine::Ref<engine::ProgressBar> _CusSlider;
    engine::Ref<engine::Particles> _DecoratePar;
    engine::Ref<ElevatorDecoration> _ElevatorDecoration;
    engine::Ref<CustomerCount> _Customers;
    FIELDS(_Elevator, _PeopleTrans, _CusSlider, _DecoratePar, _ElevatorDecoration, _Customers)

    void OnItemInit() override
    {
        auto& figures = CustomerMoveController::Instance();
        // The node for the people is handed over before InitElCustomer, which sets up the figures
        // of the car.
        figures.SetElevatorTransform(*_PeopleTrans);
        figures.InitElCustomer();
        // Called once here as well, so that the car has its place before the first update.
        ShowCar();
        _Customers->Show(BusinessType::Elevator);

        using enum MessageName;
        On(ElCustomerNumberChange,
           [this]
           {
               // The loading sound is kept to a car on screen; the badge below is refreshed either
               // way.
               if (IsInSight())
                   SoundManager::Instance().PlayElevatorClip(AudioClipType::Elevator_Load);
               _Customers->Show(BusinessType::Elevator);
           });
        // Either event can change the text while the number stays the same: the "full" wording is
        // localized, and the badge compares with the capacity again.
        On({LanguageChange, LevelUpElevator}, [this] { _Customers->Show(BusinessType::Elevator); });
        On(CloseDecorationView,
           [this](BusinessType place)
           {
               // The message goes out for other places too, so they are filtered out here.
               if (place != BusinessType::Elevator)
                   return;
               _DecoratePar->Play();
               _ElevatorDecoration->UpdateDecoration(true);
           });
    }

    void OnItemUpdate() override { ShowCar(); }

    bool IsInSight() const
    {
        // World units become screen units, with 0 at the middle of the view. On a screen 1280
        // units high, the car counts as visible between -640 and 640, both ends excluded. Only the
        // origin of its node is tested, not its outline.
        const float height = _Elevator->WorldPosition().y * engine::Screen::unitsPerWorld;
        return std::abs(height) < engine::Screen::Current().UnitSize().y / 2;
    }

    void ShowCar() const
    {
        const auto& car = MapWork::Instance().Car();
        _Elevator->SetPosition(0, car.Height());
        _CusSlider->SetValue(car.Progress());
        // At progress 0 the bar is scaled away, so no empty bar is seen.
        _CusSlider->Host().SetScale(car.Progress() > 0 ? 1.0f : 0.0f);
    }
};
COMPONENT(ElevatorContent)

} // namespace

} // namespace game
