/*
 * Fills the row; without a next value the present one goes into New, as Old and the arrow are
 * hidden.
 */
#include "views/common/ValueChange.h"

#include "ui/texts/LocalizationUtil.h"

namespace game
{

void ValueChange::Show(std::string_view now, std::string_view next) const
{
    const bool hasNext = !next.empty();
    Old->Host().SetActive(hasNext);
    Arrow->SetActive(hasNext);
    LocalizationUtil::SetLabelValue(*Old, now);
    LocalizationUtil::SetLabelValue(*New, hasNext ? next : now);
    // A next value equal to the present one stays white.
    New->SetColor(engine::Color::Parse(hasNext && next != now ? "00F4FC" : "white"));
}

} // namespace game
