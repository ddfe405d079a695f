// The column of side buttons. Each appears when its feature opens, so that the screen is calm at first. The player can
// fold the column away; the button that does so then has a dot when something in it waits.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Sprite.h"
#include "views/main/FeatureButton.h"

namespace game
{

namespace
{

class LeftItemsContent final : public Item
{
    engine::Ref<engine::Grid> _Grid;
    engine::Ref<engine::Sprite> _FoldBtn;
    engine::Ref<engine::Node> _FoldRedDot;
    engine::Ref<engine::ScaleTween> _TweenAnim; // forward folds
    FIELDS(_Grid, _FoldBtn, _FoldRedDot, _TweenAnim)

    bool isFolded = false;
    std::optional<EverySecond> tick;

    void OnItemInit() override
    {
        OnClick(_FoldBtn,
                [this]
                {
                    isFolded = !isFolded;
                    _TweenAnim->Play(isFolded);
                    Refresh();
                });
        Refresh();
        On(MessageName::UnlockAction, [this] { Refresh(); });
        tick.emplace([this] { Refresh(); });
    }

    void Refresh() const
    {
        const auto buttons = _Grid->Host().AllInChildren<FeatureButton>(true);
        for (const auto* button : buttons)
            button->Host().SetActive(button->IsOffered());
        _Grid->Reposition();
        _FoldBtn->Host().SetActive(std::ranges::any_of(buttons, &FeatureButton::IsOffered));
        _FoldBtn->SetSprite(isFolded ? "popFunc/unfold" : "popFunc/fold");
        _FoldRedDot->SetActive(isFolded && std::ranges::any_of(buttons, &FeatureButton::HasRedDot));
    }
};
COMPONENT(LeftItemsContent)

} // namespace

} // namespace game
