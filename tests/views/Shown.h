// What a player sees in a window, and taps.
#pragma once

#include <fmt/format.h>

#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

// Somewhere in the window, by its name.
inline engine::Node& Find(WindowID window, std::string_view name)
{
    const auto* node = WindowControlUtil::GetWindowObject(window);
    auto* found = node ? node->FindDeep(name) : nullptr;
    if (!found)
        throw std::invalid_argument(fmt::format("{} has no {}", engine::NameOf(window), name));
    return *found;
}

inline const std::string& Text(WindowID window, std::string_view name)
{
    return Find(window, name).GetInChildren<engine::Label>(true)->Text();
}

// A point of the world: the screen is 2 high. The finger stays for as long as `hold` takes.
template <class Hold> void TapAt(const engine::Vec3& place, const Hold& hold)
{
    const auto pixel = engine::Screen::Current().WorldToPixels().Point(engine::Vec2{place});
    engine::InputDriver::Instance().Down(pixel);
    hold();
    engine::InputDriver::Instance().Up(pixel);
}

} // namespace game
