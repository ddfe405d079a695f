// Wall, floor and furniture of a business floor: those of its business, in its colours. With its level more is laid
// over them.
#pragma once

#include <vector>

#include "engine/widgets/Sprite.h"
#include "ui/Item.h"
#include "ui/ThemedBusiness.h"

namespace game
{

class BusinessDecoration final : public Item
{
public:
    void Init(int id);
    void UpdateDecoration(bool glow);

private:
    // Each business has its own of each drawing: "BI/wall@7".
    void Paint(engine::Sprite& piece, std::string_view drawing) const;

    void ShowStage(engine::Sprite& piece, int number) const; // none is number 0

    engine::Ref<engine::Sprite> _WallStage, _FloorStage;
    engine::Ref<engine::Sprite> _Things, _Curtains; // what the wall's stage brings along
    engine::Ref<engine::Sprite> _Own;               // what hangs only at this business
    std::vector<engine::Ref<engine::Sprite>> _Furniture;
    FIELDS(_WallStage, _FloorStage, _Things, _Curtains, _Own, _Furniture)

    int biId = 0;
};

} // namespace game
