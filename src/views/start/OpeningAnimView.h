// The story before the first game, in a few pictures: how the player comes by the building. It goes on by itself, and
// faster with taps.
#pragma once

#include "game/state/SoundManager.h"
#include "ui/WindowBase.h"

namespace game
{

class OpeningAnimView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Routine Play();
    engine::Routine ShowStep();
    engine::Routine PlayOpeningGameSound(AudioClipType clip, float delay) const;
    void OnClickMask();

    std::vector<engine::Ref<engine::Node>> _AninObjS; // the pages
    engine::Ref<engine::Node> _Anim2Dig2, _Anim2Dig3; // what is added to the third page
    engine::Ref<engine::Node> _MaskBtn, _NextToastBtn;

    bool canNext = false; // taps count
    bool isTapped = false;
};

} // namespace game
