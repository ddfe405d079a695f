// Where no videos of others can be had, the game shows a little film of its own, which is always ready and counts as
// watched.
#pragma once

#include "engine/platform/VideoAds.h"

namespace game
{

struct VideoFilmModel
{
    std::function<void()> OnEnd; // called once, whatever closes the film
};

class HouseFilms final : public engine::VideoAds
{
public:
    bool CanShow() override { return !isShowing; } // one at a time
    void Show() override;

private:
    void SetShowing(bool on);
    void End();

    bool isShowing = false;
};

} // namespace game
