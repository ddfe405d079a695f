#include "views/guide/Target.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/ScrollView.h"
#include "scene/BuildingScroll.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "views/common/PageUtil.h"

namespace game::Target
{

namespace
{

bool LiesBelow(const engine::Node& node, std::string_view path)
{
    for (const auto* above = node.Parent(); above && !path.empty(); above = above->Parent())
    {
        const auto slash = path.rfind('/');
        const auto name = slash == std::string_view::npos ? path : path.substr(slash + 1);
        if (above->Name() == name)
            path = slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
    }
    return path.empty();
}

} // namespace

engine::Node* Find(std::string_view path)
{
    const auto slash = path.rfind('/');
    const auto above = slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
    const auto named = engine::World::Instance().All(path.substr(slash + 1)); // all of it when there is no slash
    const auto isSeen = [above](const auto* node) { return node->WorldScale().x != 0 && LiesBelow(*node, above); };
    const auto found = std::ranges::find_if(named, isSeen);
    return found == named.end() ? nullptr : *found;
}

engine::Rect AreaOf(const engine::Node& node)
{
    const auto* collider = node.Get<engine::Collider>();
    const auto* widget = node.Get<engine::Widget>();
    return collider ? collider->Area() : widget ? widget->Area() : engine::Rect{};
}

engine::Vec3 MiddleOf(const engine::Node& node)
{
    const auto area = AreaOf(node);
    return node.ToWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2, 0});
}

bool IsPartOf(const engine::Node& node, const engine::Node& whole)
{
    const auto* above = &node;
    while (above && above != &whole)
        above = above->Parent();
    return above;
}

bool TakesTouches(const engine::Node& node)
{
    const auto pixel = engine::Screen::Current().WorldToPixels().Point(engine::Vec2{MiddleOf(node)});
    const auto* touched = engine::InputDriver::Instance().Touched(pixel);
    return touched && IsPartOf(*touched, node);
}

bool IsCovered(const engine::Node& node)
{
    const auto* windows = UICenterMasterManager::Instance();
    if (!windows || !WindowControlUtil::HasPopUpWindow()) // mostly; asked in each frame
        return false;
    const Window* top = nullptr;
    for (const auto* window : windows->Stack())
    {
        if (window->Type() == UIWindowType::PopUp)
            top = window;
    }
    return top && !IsPartOf(node, top->Host());
}

bool LiesOnPage(const engine::Node& node)
{
    return node.GetInParents<engine::ScrollView>();
}

bool LiesInItsPage(const engine::Node& node)
{
    const auto* page = node.GetInParents<engine::ScrollView>();
    if (!page)
        return true;
    const auto window = page->Panel().Window();
    const float height = page->Host().ToLocal(MiddleOf(node)).y;
    return height > window.bottom && height < window.top;
}

void BringIntoView(const engine::Node& node)
{
    if (auto* building = node.GetInParents<BuildingScroll>())
        return building->Show(MiddleOf(node));
    PageUtil::BringIntoView(node, MiddleOf(node));
}

} // namespace game::Target
