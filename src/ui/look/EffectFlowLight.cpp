/*
 * Draws a slanted band of light over a widget and moves it one step with each picture. OnDraw
 * starts a sweep that is due, advances progress and lets DrawBand paint the strips; past mUvXMax
 * it stops and, unless it plays once, sets the time of the next sweep.
 */
#include "ui/look/EffectFlowLight.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"

namespace game
{

namespace
{

COMPONENT(EffectFlowLight)

// The band is made of strips, each a little to the side of the one below, in layers that make its middle brighter.
constexpr int strips = 24;
constexpr float slant = 0.2f;
constexpr float halfWidths[] = {0.16f, 0.12f, 0.07f};
constexpr float brightness = 0.18f;

} // namespace

void EffectFlowLight::Bind(engine::Fields& fields)
{
    fields.Optional("mUvStart", mUvStart).Optional("mUvSpeed", mUvSpeed).Optional("mUvXMax", mUvXMax);
    fields.Optional("mTimeInterval", mTimeInterval).Optional("isPlayOnce", isPlayOnce);
}

void EffectFlowLight::OnCreate()
{
    widget = Host().Get<engine::Widget>();
    // A band that plays once waits for ResetToPlay or PlayAgain.
    playing = !isPlayOnce;
}

void EffectFlowLight::ResetToPlay()
{
    progress = 0;
    playing = true;
}

void EffectFlowLight::OnDraw(engine::DrawContext& context)
{
    // Returning here also halts progress, so a sweep goes on where it was when the widget is drawn
    // again.
    if (!widget || !widget->Enabled() || !context.Shows(widget->Area()))
        return;
    const double now = engine::Now();
    if (nextSweep > 0 && now >= nextSweep)
    {
        nextSweep = 0;
        ResetToPlay();
    }
    if (!playing)
        return;
    progress += mUvSpeed;
    // With the defaults the band's middle goes from -0.9 to about 1.9, so it enters and leaves
    // fully outside the widget.
    if (progress < mUvXMax)
    {
        DrawBand(context, progress + mUvStart);
        return;
    }
    playing = false;
    if (!isPlayOnce)
        nextSweep = now + mTimeInterval;
}

void EffectFlowLight::DrawBand(const engine::DrawContext& context, float place) const
{
    auto light = context;
    light.alpha *= brightness;
    const auto area = widget->Area();
    const float height = area.Height() / strips;
    for (int i = 0; i < strips; ++i)
    {
        // The lowest strip lies 0.1 widths left of place, strip 12 right on it.
        const float middle = place + slant * (static_cast<float>(i) / strips - 0.5f);
        const float bottom = area.bottom + static_cast<float>(i) * height;
        for (const float halfWidth : halfWidths)
            widget->DrawPart(light,
                             {area.left + (middle - halfWidth) * area.Width(), bottom,
                              area.left + (middle + halfWidth) * area.Width(), bottom + height},
                             engine::Look::Light);
    }
}

} // namespace game
