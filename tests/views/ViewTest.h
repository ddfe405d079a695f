// The windows as they are shipped, over a new game on a screen of 1080 x 1920, and a finger.
#pragma once

#include <fmt/ranges.h>

#include "engine/core/Templates.h"
#include "engine/platform/Platform.h"
#include "engine/services/Content.h"
#include "game/Game.h"
#include "views/Shown.h"

namespace game
{

// Each video has been watched in the next frame.
class QuickVideos : public engine::VideoAds
{
public:
    bool CanShow() override { return true; }
    void Show() override
    {
        engine::Platform::Instance().Post([heard = listener] { heard(Event::Rewarded, "ad@place"); });
    }
};

class ViewTest : public GameTest
{
protected:
    ViewTest()
    {
        LetMapWork();
        engine::Platform::Instance().ads = std::make_unique<QuickVideos>();
        engine::Screen::Current() = {};
        engine::InputDriver::Instance().Cancel();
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
    // As a player who has read which guests are new.
    void OpenFloors(int last)
    {
        OpenUpTo(last);
        WindowControlUtil::CloseWindow(WindowID::CustomerUnlockView);
        Frames(10, 0.05f);
    }

    void Tap(WindowID window, std::string_view name) { Tap(Find(window, name).WorldPosition()); }
    void Tap(const engine::Vec3& place)
    {
        TapAt(place, [this] { Frames(1); });
        Frames(4); // the next one is no second half of a double tap
    }

    static engine::Vec2 Pixel(const engine::Node& node)
    {
        return engine::Screen::Current().WorldToPixels().Point(engine::Vec2{node.WorldPosition()});
    }
    // The finger stays down.
    void Carry(const engine::Node& node, const engine::Node& over)
    {
        auto& finger = engine::InputDriver::Instance();
        const auto from = Pixel(node), to = Pixel(over);
        finger.Down(from);
        for (float way : {0.2f, 0.6f, 1.0f})
        {
            finger.Move(from + (to - from) * way);
            Frames(1, 0.02f);
        }
    }
    void Drag(const engine::Node& node, const engine::Node& to)
    {
        Carry(node, to);
        engine::InputDriver::Instance().Up(Pixel(to));
        Frames(10, 0.05f);
    }
};

} // namespace game
