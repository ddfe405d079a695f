/*
 * Paints a floor with the drawings of its business and theme, then lays on what its decoration
 * level adds. Init comes first, because it stores the id from which Paint builds each sprite name;
 * UpdateDecoration can follow again whenever the level changes.
 */
#include "scene/BusinessDecoration.h"

#include "engine/core/Templates.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "scene/Decoration.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

namespace
{

COMPONENT(BusinessDecoration)

constexpr int lastWall = 3; // its stage

} // namespace

void BusinessDecoration::Init(int id)
{
    biId = id;
    const ThemedBusiness business = id;
    ThemeUtil::SetThemeSprite(*_Own, business.Theme, "BI/own/" + business.Food());
    // The part before the '@' names the drawing, and Paint puts this business's number behind it:
    // "BI/wall@7" becomes "BI/wall@3" on floor 3. A name without '@' is kept whole.
    for (const auto& piece : _Furniture)
        Paint(*piece, piece->SpriteName().substr(0, piece->SpriteName().find('@')));
    UpdateDecoration(false);
}

void BusinessDecoration::UpdateDecoration(bool glow)
{
    const DecorationStage stage(Managers().BiDataManager().Business(biId).DecorationLevel());
    ShowStage(*_WallStage, stage.Wall());
    ShowStage(*_FloorStage, stage.Second());
    ShowThings(stage.Wall());
    if (glow)
        stage.Glow(*_WallStage, *_FloorStage);
}

void BusinessDecoration::ShowThings(int wallStage) const
{
    const bool isLast = wallStage == lastWall;
    _Curtains->SetEnabled(isLast);
    _Picture->SetEnabled(wallStage > 0);
    Paint(*_Picture, isLast ? "BI/gold-picture" : "BI/picture");
    _Sill->SetEnabled(wallStage > 0);
    Paint(*_Sill, "BI/sill");
    for (const auto& plant : _Plants)
    {
        // The first plant comes with stage 1, any other with the last stage, when all turn gold.
        plant->SetEnabled(plant == _Plants.front() ? wallStage > 0 : isLast);
        Paint(*plant, isLast ? "BI/gold-plant" : "BI/plant");
    }
}

void BusinessDecoration::ShowStage(engine::Sprite& piece, int number) const
{
    piece.SetEnabled(number > 0);
    if (number > 0)
        Paint(piece, fmt::format("BI/{}", number));
}

void BusinessDecoration::Paint(engine::Sprite& piece, std::string_view drawing) const
{
    const ThemedBusiness business = biId;
    ThemeUtil::SetThemeSprite(piece, business.Theme, fmt::format("{}@{}", drawing, static_cast<int>(business.Type)));
}

} // namespace game
