#include "engine/widgets/SlipGuard.h"

#include <algorithm>
#include <utility>

#include <glm/geometric.hpp>

#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"

namespace engine
{

namespace
{

// Design units.
constexpr float samePlace = 60; // between two taps that are meant for one
constexpr float missed = 160;   // by who doesn't aim anew, at most

// Seconds.
constexpr float tapsOnTime = 0.7f;   // until who taps on and on has seen that something has changed, and stops
constexpr float longestHabit = 1.5f; // of him who doesn't; then he means it
constexpr float answerTime = 0.3f;   // nobody answers sooner to what has come
constexpr float seeingTime = 0.5f;   // until who isn't busy has seen what has come by itself

// The taps of a double tap follow each other within 0.3 seconds, and are heard up to a frame later.
float DoubleTapTime()
{
    return 0.29f + std::max(World::Instance().Time().Delta(), 0.05f);
}

float UnitsBetween(Vec2 pixel, Vec2 other)
{
    return glm::distance(pixel, other) / Screen::Current().PixelsPerUnit();
}

// The player isn't busy there any more.
bool IsOver(double time)
{
    const float age = Since(time); // below zero when the world has begun anew
    return age < 0 || age > 3;
}

Button::Slip WhatSlipDoes(const Node* touched)
{
    const auto* button = touched ? touched->Get<Button>() : nullptr;
    return button ? button->WhatSlipDoes() : Button::Slip::Harmless;
}

} // namespace

void SlipGuard::Touch(Vec2 pixel)
{
    start = pixel;
    std::erase_if(places, [](const Place& place) { return IsOver(place.time); });
    places.push_back({Now(), pixel});
}

bool SlipGuard::Press(Node* node, DrawList&& scene)
{
    const bool isMeant = node && !ComesTooSoon(start, node);
    isSecond = !isSecond && FollowsTap() && node == last->node.Get();
    if (isMeant)
        present = {node, start, OtherThumb(start, node), std::move(scene), IsHabit(*node)};
    else if (TapsOn() && (WayFromTap(start) <= samePlace || WasBusyAt(start)) && !WasThere(start, node))
    {
        last->isHabit = last->isHabit || WhatSlipDoes(node) == Button::Slip::Pays;
        last->wentOn = Now();
    }
    return isMeant;
}

void SlipGuard::Lift(Vec2 pixel, bool wasHeld)
{
    const auto& node = present->node;
    if (node && node->Get<Button>())
        places.back().button = node;
    if (wasHeld)
        places.insert(places.end(), 2, {Now(), pixel, node});
    last = std::exchange(present, {});
    last->end = last->wentOn = Now();
}

bool SlipGuard::ComesTooSoon(Vec2 pixel, const Node* touched)
{
    if (!TapsOn() || touched == last->node.Get())
        return false;
    const float way = WayFromTap(pixel);
    const bool isNew = !WasThere(pixel, touched);
    if (WhatSlipDoes(touched) != Button::Slip::Pays)
        return isNew && way <= samePlace && FollowsTap();
    const bool mayMiss = last->isHabit || Since(last->wentOn) <= answerTime;
    return (mayMiss && way <= missed) || (isNew && (way <= samePlace || WasBusyAt(pixel)));
}

bool SlipGuard::IsOneTooMany(const Node& tapped) const
{
    return isSecond && WhatSlipDoes(&tapped) != Button::Slip::Harmless;
}

std::function<bool()> SlipGuard::WhetherSeen() const
{
    std::vector<Vec2> busyPlaces{start}; // until now
    for (const auto& place : places)
    {
        if (!IsOver(place.time))
            busyPlaces.push_back(place.pixel);
    }
    std::optional<double> lastBusy; // from now on, with something else
    return [this, busyPlaces, came = Now(), lastBusy]() mutable
    {
        const auto isNear = [this](Vec2 place) { return UnitsBetween(start, place) <= samePlace; };
        if (InputDriver::Instance().IsBusy() &&
            (lastBusy || Since(came) < answerTime || std::ranges::any_of(busyPlaces, isNear)))
            lastBusy = Now();
        return Since(lastBusy.value_or(came)) >= seeingTime || Since(came) >= longestHabit;
    };
}

bool SlipGuard::TapsOn() const
{
    return last && Since(last->wentOn) <= tapsOnTime && Since(last->end) <= longestHabit;
}

bool SlipGuard::FollowsTap() const
{
    return TapsOn() && Since(last->end) <= DoubleTapTime();
}

bool SlipGuard::IsHabit(const Node& node)
{
    constexpr float wide = 800; // nobody aims at what is larger
    if (!node.Get<Button>())    // a bare wall, which he meets when he misses something
        return TapsOn() && (WayFromTap(start) <= missed || WasBusyAt(start));
    const auto area = AreaOf(node);
    return WhatSlipDoes(&node) == Button::Slip::Pays || (area.Width() > wide && area.Height() > wide) ||
           (TapsOn() && WayFromTap(start) <= samePlace);
}

std::optional<Vec2> SlipGuard::OtherThumb(Vec2 pixel, const Node* node) const
{
    if (!TapsOn())
        return {};
    if (UnitsBetween(pixel, last->pixel) <= samePlace)
        return last->other;
    const bool goesOn = node == last->node.Get() && node->Get<Button>();
    const bool isBack = last->other && UnitsBetween(pixel, *last->other) <= samePlace;
    return goesOn || isBack ? std::optional(last->pixel) : std::nullopt;
}

float SlipGuard::WayFromTap(Vec2 pixel) const
{
    const float way = UnitsBetween(pixel, last->pixel);
    return last->other ? std::min(way, UnitsBetween(pixel, *last->other)) : way;
}

bool SlipGuard::WasThere(Vec2 pixel, const Node* node)
{
    const Node* top = nullptr;
    last->scene.VisitTouched(pixel,
                             [&](const Component* target)
                             {
                                 top = target ? &target->Host() : nullptr;
                                 return true;
                             });
    return top == node;
}

bool SlipGuard::WasBusyAt(Vec2 pixel)
{
    const auto isOthers = [&](const Place& place)
    {
        const auto* button = place.button.Get();
        const double before = last->end - place.time;
        return button && button != last->node.Get() && before >= 0 && before <= longestHabit &&
               UnitsBetween(pixel, place.pixel) <= missed && WasThere(place.pixel, button);
    };
    // A single tap may belong to the way to the price.
    return std::ranges::count_if(places, isOthers) > 1;
}

} // namespace engine
