// Two components for templates that change which pictures a label shows in its text.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"
#include "ui/texts/SpriteProvider.h"

namespace game
{

namespace
{

// Turns the pictures of a label off and on with each tap.
class SwitchUseSprite final : public engine::Component, public engine::TouchListener
{
    engine::Ref<engine::Label> label;
    FIELDS(label)

    void OnTap() override { label->SetUseSprites(!label->UseSprites()); }
};

// Leaves the dogs in the text of its own label as letters.
class AddFilter final : public engine::Component
{
    void OnStart() override
    {
        static const FilterSpriteProvider provider(DefaultSpriteProvider(), [](std::string_view sequence)
                                                   { return sequence.find("doge") == std::string_view::npos; });
        if (auto* label = Host().Get<engine::Label>())
            label->SetSymbols(&provider);
    }
};

COMPONENT(SwitchUseSprite)
COMPONENT(AddFilter)

} // namespace

} // namespace game
