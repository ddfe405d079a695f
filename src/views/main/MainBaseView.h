// The screen that stands before the building of a map as long as it is played: its bars and buttons live by themselves.
// The window does the work behind them. It reports the player's score and asks for the ranking every few minutes, keeps
// the clock of event and free uses, and looks for tutorials that can begin.
#pragma once

#include "engine/core/Routine.h"
#include "ui/WindowBase.h"
#include "views/main/SecondTick.h"

namespace game
{

class MainBaseView : public WindowBase
{
public:
    void HandleMessage(const MessageBody& message) override;
    void OnPause(bool paused) override;

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::UnlockAction}; }
    void OnShowWindow(BaseWindowContextData* context) override;
    void OnWindowUpdate() override;

private:
    engine::Routine CheckCustomerGuide() const;
    engine::Routine RequestRank() const;

    SecondTick tick;
    std::int64_t pauseTime = 0; // UTC seconds; 0 when there was none since the last frame
};

// LATER: the kitchen's board, into which the tutorials point.
class MainView final : public MainBaseView
{
};

// That of the event maps.
class EventMainView final : public MainBaseView
{
};

} // namespace game
