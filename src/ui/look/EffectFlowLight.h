// A band of light that sweeps over the widget of its node, again and again or once each time that it is told to. It
// moves on with every picture in which the widget is drawn.
#pragma once

#include "engine/widgets/Widget.h"

namespace game
{

class EffectFlowLight final : public engine::Component
{
public:
    void ResetToPlay();                  // from the beginning
    void PlayAgain() { playing = true; } // from where it was paused
    void PauseFlash() { playing = false; }

    void Bind(engine::Fields& fields) override;
    void OnCreate() override;
    void OnDraw(engine::DrawContext& context) override;

private:
    void DrawBand(const engine::DrawContext& context, float place) const;

    // In widths of the widget; 0 is its left edge.
    float mUvStart = -1;
    float mUvSpeed = 0.1f; // a picture
    float mUvXMax = 3;
    float mTimeInterval = 1.5f; // seconds between two sweeps
    bool isPlayOnce = false;

    engine::Ref<engine::Widget> widget;
    float progress = 0;
    double nextSweep = 0; // 0: none is due
    bool playing = false;
};

} // namespace game
