// Shows the elevator's car in its shaft.
#pragma once

#include <optional>

#include "engine/motion/Particles.h"
#include "engine/widgets/ProgressBar.h"
#include "game/economy/ElevatorCar.h"
#include "scene/CustomerCount.h"
#include "scene/ElevatorDecoration.h"

namespace game
{

// Receives its messages through the AddMessage and HandleMessage pair, and keeps a car of its own
// beside the references to the nodes that display it.
class ElevatorContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;
    void OnItemUpdate() override;

private:
    bool IsInSight() const;
    // Being const, it can move the referenced nodes but cannot assign to the car member.
    void ShowCar() const;
    void UpdateCustomerLabel() const;

    engine::Ref<engine::Node> _Elevator; // moves
    engine::Ref<engine::Node> _PeopleTrans;
    engine::Ref<engine::ProgressBar> _CusSlider;
    engine::Ref<engine::Particles> _DecoratePar;
    engine::Ref<ElevatorDecoration> _ElevatorDecoration;
    // Held by value, unlike the references above, so it lives exactly as long as this object.
    CustomerCount customerCount;

    // Empty after construction; test it before reading.
    std::optional<ElevatorCar> car; // from the first frame on
};

} // namespace game
