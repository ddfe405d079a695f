/*
 * Shows cards held against cards needed, as a bar and a label.
 */
#include "views/collections/CardProgress.h"

#include <fmt/format.h>

#include "ui/look/ColorUtil.h"

namespace game
{

void CardProgress::Show(const Collectible& who) const
{
    const int cards = who.Saved().Num, needed = who.NextLevelCards();
    // With 3 of 4 cards the value is 0.75; needed must not be 0.
    Slider->SetValue(static_cast<float>(cards) / static_cast<float>(needed));
    if (Label->Outline() > 0) // in the bar itself
        Label->SetText(fmt::format("{}/{}", cards, needed));
    else
        ColorUtil::UpdateEnoughColor(*Label, cards, needed);
}

} // namespace game
