// Which drawings a place of the building shows at its decoration level. They are numbered by the levels after the
// first: odd numbers are walls, even ones the place's second piece, its floor or the elevator's car. Number 0 is the
// bare one.
#pragma once

#include <string>
#include <string_view>

#include "ui/look/DecorationUtil.h"

namespace game
{

struct DecorationStage
{
    explicit DecorationStage(int level) : newest(level - 1) {}

    int Wall() const { return newest % 2 == 0 ? std::max(newest - 1, 0) : newest; }
    int Second() const { return newest % 2 == 0 ? newest : newest - 1; }
    bool IsWallNew() const { return newest % 2 != 0; }

    // "BI/3", or the bare drawing.
    static std::string NameOf(std::string_view place, int number, std::string_view bare)
    {
        return number == 0 ? fmt::format("{}/{}", place, bare) : fmt::format("{}/{}", place, number);
    }

    // Lets the piece shine that the level has brought.
    void Glow(engine::Sprite& wall, engine::Sprite& second) const
    {
        DecorationUtil::PlayGlowAnim(IsWallNew() ? wall : second);
    }

private:
    int newest;
};

} // namespace game
