// Wall, floor and furniture of a business floor: those of its business, in its colours. With its level more is laid
// over them.
#pragma once

#include <vector>

#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

class BusinessDecoration final : public ItemBase
{
public:
    void Init(int id);
    void UpdateDecoration(bool glow);

private:
    // Each business has its own of each drawing: "BI/wall@7".
    void Paint(engine::Sprite& piece, std::string_view drawing) const;

    void ShowStage(engine::Sprite& piece, int number) const; // none is number 0
    void ShowThings(int wallStage) const;

    engine::Ref<engine::Sprite> _WallStage, _FloorStage;
    // What the wall's stage brings along; the last one has curtains, gold and a second plant.
    engine::Ref<engine::Sprite> _Picture, _Sill, _Curtains;
    std::vector<engine::Ref<engine::Sprite>> _Plants;
    engine::Ref<engine::Sprite> _Own; // what hangs only at this business
    std::vector<engine::Ref<engine::Sprite>> _Furniture;
    FIELDS(_WallStage, _FloorStage, _Picture, _Sill, _Curtains, _Plants, _Own, _Furniture)

    int biId = 0;
};

} // namespace game
