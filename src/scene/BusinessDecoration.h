// Wall, floor and furniture of a business floor, in the colours of its business. They get richer with its level.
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
    // Drawings exist in the colours of each business: "BI/wall@7".
    void Paint(engine::Sprite& piece, std::string_view drawing) const;

    engine::Ref<engine::Sprite> _Wall, _Floor;
    engine::Ref<engine::Sprite> _Things; // what the wall's stage brings along
    engine::Ref<engine::Sprite> _Own;    // what hangs only at this business
    std::vector<engine::Ref<engine::Sprite>> _Furniture;
    FIELDS(_Wall, _Floor, _Things, _Own, _Furniture)

    int biId = 0;
};

} // namespace game
