// The windows as they are shipped, over a new game on a screen of 1080 x 1920, and a finger.
#pragma once

#include "engine/core/Templates.h"
#include "engine/services/Content.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "game/Game.h"
#include "ui/WindowControlUtil.h"

namespace game
{

class ViewTest : public GameTest
{
protected:
    ViewTest()
    {
        engine::Screen::Current() = {};
        engine::Templates::Instance().SetRoot(engine::Content::Instance().Root());
        engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
    }
    ~ViewTest() override
    {
        WindowControlUtil::CloseAllWindows();
        EXPECT_EQ(fmt::format("{}", fmt::join(errors, "\n")), "");
    }

    // When its opening is over.
    void Open(WindowID window, std::any data = {})
    {
        WindowControlUtil::ShowWindow(window, std::move(data));
        Frames(11, 0.05f);
    }

    // Somewhere in the window, by its name.
    static engine::Node& Find(WindowID window, std::string_view name)
    {
        const auto* node = WindowControlUtil::GetWindowObject(window);
        auto* found = node ? node->FindDeep(name) : nullptr;
        if (!found)
            throw std::invalid_argument(fmt::format("{} has no {}", engine::NameOf(window), name));
        return *found;
    }
    static const std::string& Text(WindowID window, std::string_view name)
    {
        return Find(window, name).GetInChildren<engine::Label>(true)->Text();
    }

    void Tap(WindowID window, std::string_view name) { Tap(Find(window, name).WorldPosition()); }
    // A point of the world: the screen is 2 high.
    void Tap(const engine::Vec3& place)
    {
        const auto pixel = engine::Screen::Current().WorldToPixels().Point(engine::Vec2{place});
        engine::InputDriver::Instance().Down(pixel);
        Frames(1);
        engine::InputDriver::Instance().Up(pixel);
        Frames(3);
    }
};

} // namespace game
