/*
 * Keeps the player's choice of how many levels to buy at once, saves it by name for the map and
 * announces changes. A hold covers the choice without altering it.
 */
#include "game/building/PlusLevelManager.h"

#include "foundation/saves/SceneDataHandle.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

// A saved name that matches no choice falls back to One.
PlusLevelManager::PlusLevelManager(SceneId map)
    : map(map),
      state(engine::ParseEnum<PlusLevelState>(SceneDataHandle::Of(map).MainPlusLevelState.Get())
                .value_or(PlusLevelState::One))
{
}

PlusLevelState PlusLevelManager::Next(PlusLevelState state)
{
    switch (state)
    {
    case PlusLevelState::One:
        return PlusLevelState::Ten;
    case PlusLevelState::Ten:
        return PlusLevelState::Fifty;
    case PlusLevelState::Fifty:
        return PlusLevelState::Max;
    case PlusLevelState::Max:
        break;
    }
    return PlusLevelState::One;
}

void PlusLevelManager::ExchangeMainState()
{
    // The state changes before the message, so listeners who ask get the new choice unless a hold
    // is on.
    state = Next(state);
    MessageManager::Instance().SendMessage(MessageName::PlusLevelMainStateChange);
    SceneDataHandle::Of(map).MainPlusLevelState.Set(engine::NameOf(state));
}

void PlusLevelManager::HoldAtOne(bool on)
{
    // Only a real change is announced; holding twice in a row sends one message.
    if (std::exchange(isHeld, on) != on)
        MessageManager::Instance().SendMessage(MessageName::PlusLevelMainStateChange);
}

} // namespace game
