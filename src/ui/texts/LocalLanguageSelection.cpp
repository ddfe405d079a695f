/*
 * Hands a language to the engine's texts by its enum name: at the start the saved one, later
 * whichever the caller passes.
 */
#include "ui/texts/LocalLanguageSelection.h"

#include "engine/widgets/Label.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game::LocalLanguageSelection
{

void InitLanguage()
{
    engine::LabelDefaults::Instance().fontOf = ResourceUtil::LoadFont;
    auto& saved = CommonDataHandle::Instance().UserLanguage;
    // An empty name means that none was saved yet. English is written to the save as well, so
    // other readers find a name there.
    if (saved.Get().empty())
        saved.Set(engine::NameOf(LocalLanguage::English));
    engine::Texts::Instance().SetLanguage(saved.Get());
}

void ChangeLanguage(LocalLanguage language)
{
    engine::Texts::Instance().SetLanguage(engine::NameOf(language));
}

} // namespace game::LocalLanguageSelection
