// A value and what it will become, as in "x1.5 -> x1.8"; without a next one it stands alone. The fields are those of
// the kit's ChangeRow:
//
//     <_Price Old="@Row/Old" Arrow="@Row/Arrow" New="@Row/New"/>
#pragma once

#include <string_view>

#include "engine/widgets/Label.h"

namespace game
{

struct ValueChange
{
    engine::Ref<engine::Label> Old, New;
    engine::Ref<engine::Node> Arrow;

    void Show(std::string_view now, std::string_view next) const;

    void Bind(engine::Fields& fields) { fields("Old", Old)("Arrow", Arrow)("New", New); }
};

} // namespace game
