// A fresh world for each test, with the log in hand.
#pragma once

#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "engine/core/World.h"

class Scene : public testing::Test
{
protected:
    Scene()
    {
        world.Clear();
        // The listener captures this fixture, so it mustn't stay set after the test.
        former = engine::SetLogListener([this](engine::LogLevel level, std::string_view line)
                                        { (level == engine::LogLevel::Error ? errors : notes).emplace_back(line); });
    }
    ~Scene() override
    {
        // Cleared while the listener is still set, so that whatever the last hooks log lands here.
        world.Clear();
        engine::SetLogListener(std::move(former));
    }

    // Update runs the hooks; EndFrame then removes what was destroyed. Tests that need the moment
    // between call the two themselves.
    void Frames(int count, float seconds = 0.1f)
    {
        for (int i = 0; i < count; ++i)
        {
            world.Update(seconds);
            world.EndFrame();
        }
    }

    engine::World& world = engine::World::Instance();
    std::vector<std::string> errors, notes;

private:
    engine::LogListener former;
};
