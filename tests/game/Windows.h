// A game in which no window can be built, so the log tells which ones were to be opened.
#pragma once

#include "engine/core/Templates.h"
#include "game/Game.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowID.h"

namespace game
{

class WindowsTest : public GameTest
{
protected:
    WindowsTest()
    {
        engine::Templates::Instance().SetRoot("none");
        world.Root().AddChild("Windows").Add<UICenterMasterManager>();
    }

    // Since the last question.
    bool WasOpened(WindowID window)
    {
        return std::ranges::any_of(std::exchange(errors, {}),
                                   [&](const auto& line) { return line.ends_with(engine::NameOf(window)); });
    }
};

} // namespace game
