// How many levels the player of a map buys at once, on all its floors. One button goes through the choices.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/towns/SceneId.h"

namespace game
{

NAMED_ENUM(PlusLevelState, One = 1, Ten = 10, Fifty = 50, Max) // Max: as many as the cash allows

class PlusLevelManager
{
public:
    explicit PlusLevelManager(SceneId map);

    PlusLevelState MainPlusLevelState() const { return isHeld ? PlusLevelState::One : state; }
    bool IsMaxState() const { return MainPlusLevelState() == PlusLevelState::Max; }
    void ExchangeMainState();
    static PlusLevelState Next(PlusLevelState state);
    void HoldAtOne(bool on); // while a tutorial asks for single levels; then the player's choice comes back

private:
    const SceneId map;
    PlusLevelState state;
    bool isHeld = false;
};

} // namespace game
