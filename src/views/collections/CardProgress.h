// How many cards somebody has for the next level, as a bar and in numbers. A template writes it as
//
//     <_Cards Slider="@Bar" Label="@Bar/Label"/>
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "views/common/Collectible.h"

namespace game
{

struct CardProgress
{
    engine::Ref<engine::ProgressBar> Slider;
    engine::Ref<engine::Label> Label;

    void Show(const Collectible& who) const; // below the top level

    void Bind(engine::Fields& fields) { fields("Slider", Slider)("Label", Label); }
};

} // namespace game
