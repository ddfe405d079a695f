#include "views/common/ValueChange.h"

#include "ui/texts/LocalizationUtil.h"

namespace game
{

void ValueChange::Show(std::string_view now, std::string_view next) const
{
    const bool changes = !next.empty() && next != now;
    Old->Host().SetActive(changes);
    Arrow->SetActive(changes);
    LocalizationUtil::SetLabelValue(*Old, now);
    LocalizationUtil::SetLabelValue(*New, changes ? next : now);
    New->SetColor(engine::Color::Parse(changes ? "00F4FC" : "white"));
}

} // namespace game
