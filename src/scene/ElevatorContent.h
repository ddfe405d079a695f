// The elevator's car. It takes customers from the hall up floor by floor, lets out as many as there is room for, turns
// round above and comes back for more; when it is empty it comes down at once. The counts move with it; the figures
// that board and leave are CustomerMoveController's, who is told when.
#pragma once

#include <optional>

#include "engine/motion/Particles.h"
#include "engine/widgets/ProgressBar.h"
#include "game/economy/ElevatorController.h"
#include "scene/CustomerCount.h"
#include "scene/ElevatorDecoration.h"

namespace game
{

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
    void MoveCar();
    void ArriveAtFloor();
    void HandleFloor(int floor);
    void BeginTransfer(ElevatorState state);
    void FinishTransfer();
    void Load();
    void Unload();

    int BatchSize() const;
    int Capacity(BusinessType place) const;
    bool IsFull(BusinessType place) const;
    void UpdateSpeeds();
    void UpdateCustomerLabel() const;

    engine::Ref<engine::Node> _Elevator; // moves
    engine::Ref<engine::Node> _PeopleTrans;
    engine::Ref<engine::ProgressBar> _CusSlider;
    engine::Ref<engine::Particles> _DecoratePar;
    engine::Ref<ElevatorDecoration> _ElevatorDecoration;
    CustomerCount customerCount;

    std::optional<ElevatorController> controller;
    ElevatorMoveSaveModel moveState;
    BusinessType business{}; // of the floor where the car was last; none in the hall
    float targetHeight = 0;
    float moveSpeed = 0;     // units a second
    float loadingSpeed = 1;  // customers a second
    float stepStartTime = 0; // of what goes on at a floor
    int batchSize = 0;       // customers who board or leave meanwhile
    bool walkersSent = false;
};

} // namespace game
