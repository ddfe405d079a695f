// The elevator's shaft: a piece for each floor that the car can reach, and one for the next floor to open.
#pragma once

#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

class ElevatorBgContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override { AddMissingFloorPieces(); }

private:
    void AddMissingFloorPieces();

    engine::Ref<engine::Grid> _ElBgGrid;
    engine::Ref<engine::Node> _ElTopTrans; // lies on the last piece
    engine::Ref<engine::Sprite> _Wall;     // behind all pieces
};

// One piece. Its node's name is the number of its floor, and it shows it.
class ElevatorBgItem final : public engine::Component
{
public:
    void Bind(engine::Fields& fields) override { fields("_FoorLabel", _FoorLabel); }
    void OnStart() override;

private:
    engine::Ref<engine::Label> _FoorLabel;
};

} // namespace game
