#include "scene/BusinessDecoration.h"

#include "engine/core/Templates.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "scene/Decoration.h"
#include "ui/ThemeUtil.h"

namespace game
{

COMPONENT(BusinessDecoration)

void BusinessDecoration::Init(int id)
{
    biId = id;
    const ThemedBusiness business = id;
    ThemeUtil::SetThemeSprite(*_Own, business.Theme, "BI/own/" + business.Food());
    for (const auto& piece : _Furniture)
        Paint(*piece, piece->SpriteName().substr(0, piece->SpriteName().find('@')));
    UpdateDecoration(false);
}

void BusinessDecoration::UpdateDecoration(bool glow)
{
    const DecorationStage stage(SingletonManager::Instance().BiDataManager().Business(biId).DecorationLevel());
    Paint(*_Wall, DecorationStage::NameOf("BI", stage.Wall(), "wall"));
    Paint(*_Floor, DecorationStage::NameOf("BI", stage.Second(), "floor"));
    _Things->SetEnabled(stage.Wall() > 0);
    if (stage.Wall() > 0)
        ThemeUtil::SetThemeSprite(*_Things, ThemedBusiness(biId).Theme, fmt::format("BI/things-{}", stage.Wall()));
    if (glow)
        stage.Glow(*_Wall, *_Floor);
}

void BusinessDecoration::Paint(engine::Sprite& piece, std::string_view drawing) const
{
    const ThemedBusiness business = biId;
    ThemeUtil::SetThemeSprite(piece, business.Theme, fmt::format("{}@{}", drawing, static_cast<int>(business.Type)));
}

} // namespace game
