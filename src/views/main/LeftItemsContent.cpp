// The side buttons. Each appears when its feature opens, so that the screen is calm at first. Few of them stay in the
// shaft, where the elevator has to be in sight on the lowest floors too; the others lie on a shelf that slides out of
// it. The button that brings it has a dot when something on the shelf waits.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/PressArea.h"
#include "engine/widgets/Sprite.h"
#include "ui/messages/MessageName.h"
#include "views/main/FeatureButton.h"

namespace game
{

namespace
{

constexpr float gapAboveFold = 18;
constexpr float shelfEnds = 94;
constexpr float popDelay = 0.03f; // from one button on the shelf to the next

using Buttons = std::vector<FeatureButton*>;

// How many are there.
int Arrange(engine::Grid& grid, const Buttons& buttons)
{
    for (auto* button : buttons)
    {
        button->StayNew(); // who rarely opens the shelf sees it all the same
        button->Host().SetActive(button->IsOffered());
    }
    grid.Reposition();
    return static_cast<int>(std::ranges::count_if(buttons, &FeatureButton::IsOffered));
}

class LeftItemsContent final : public ItemBase
{
    engine::Ref<engine::Grid> _Shaft, _Others;
    engine::Ref<engine::Sprite> _Board, _FoldBtn;
    engine::Ref<engine::Node> _More, _Outside, _Shelf, _FoldRedDot;
    FIELDS(_Shaft, _Others, _Board, _FoldBtn, _More, _Outside, _Shelf, _FoldRedDot)

    std::optional<EverySecond> tick;

    void OnItemInit() override
    {
        OnSingleClick(_FoldBtn, [this] { Show(!_Outside->ActiveSelf()); }, {});
        engine::PressArea::Of(*_Outside).SetPress(
            [this](engine::Node&, bool pressed)
            {
                if (pressed)
                    Show(false);
            });
        // Buttons on the shelf and the tabs lead away from it.
        On({MessageName::OnWindowShow, MessageName::SwitchKitchenShowState},
           [this]
           {
               if (_Outside->ActiveSelf() && engine::InputDriver::Instance().IsTelling())
                   Show(false);
           });
        Refresh();
        On(MessageName::UnlockAction, [this] { Refresh(); });
        tick.emplace([this] { Refresh(); });
    }

    void Refresh() const
    {
        const int above = Arrange(*_Shaft, _Shaft->Host().AllInChildren<FeatureButton>(true));
        const auto others = _Others->Host().AllInChildren<FeatureButton>(true);
        const int onShelf = Arrange(*_Others, others);
        _More->SetActive(onShelf > 0);
        _More->SetPosition(0, -_Shaft->CellHeight() * static_cast<float>(above) - (above > 0 ? gapAboveFold : 0));
        _Board->SetWidth(_Others->CellWidth() * static_cast<float>(onShelf) + shelfEnds);
        _FoldRedDot->SetActive(!_Outside->ActiveSelf() && std::ranges::any_of(others, &FeatureButton::IsCalling));
    }

    void Show(bool on) const
    {
        auto& slide = *_Shelf->Get<engine::ScaleTween>();
        _Outside->SetActive(on);
        _FoldBtn->SetSprite(on ? "popFunc/fold" : "popFunc/unfold");
        if (on)
        {
            _Shelf->SetActive(true);
            float delay = slide.duration;
            for (const auto* button : _Others->Host().AllInChildren<FeatureButton>())
            {
                auto& pop = *button->Host().Get<engine::ScaleTween>();
                pop.delay = delay;
                pop.Replay();
                delay += popDelay;
            }
        }
        slide.Play(on);
        slide.OnFinish([this] { _Shelf->SetActive(_Outside->ActiveSelf()); });
        Refresh();
    }
};
COMPONENT(LeftItemsContent)

} // namespace

} // namespace game
