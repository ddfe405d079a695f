// What somebody does for the building, in a row: what it is about, how much now, and how much on the next level. The
// fields are those of the kit's ChangeRow:
//
//     <_Effect Icon="@Row/Icon" Label="@Row/Label" Old="@Row/Old" Arrow="@Row/Arrow" New="@Row/New"/>
#pragma once

#include "engine/widgets/Sprite.h"
#include "views/common/Collectible.h"
#include "views/common/ValueChange.h"

namespace game
{

struct EffectRow
{
    engine::Ref<engine::Sprite> Icon;
    engine::Ref<engine::Label> Label;
    ValueChange Value;

    void Show(const Collectible& who, bool withNextLevel) const;

    void Bind(engine::Fields& fields)
    {
        fields("Icon", Icon)("Label", Label);
        Value.Bind(fields);
    }
};

} // namespace game
