// Starts the game once the opening screen says so, and then drives it: each frame it takes the time and shows what
// waits to be shown. It sees to it that the saved game is never older than some seconds.
#pragma once

#include "engine/core/Component.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class GameInitManager final : public engine::Component, public MessageListener
{
public:
    void OnCreate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

private:
    void Begin();
    void EnterGame();
    void Advance();
    void AdvanceMap();
    void TellOfSaves();

    bool hasBegun = false;
    bool cameBack = false;
    bool hasToldOfDamage = false;
    double lastSave = 0;
    double nextWarning = 0;
};

} // namespace game
