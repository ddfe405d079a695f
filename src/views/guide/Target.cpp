/*
 * Looks up nodes by path and tells whether a player can get at them: by a trial touch, by the
 * pop-up on top, or by the page that they lie on. Where a place counts, it is the middle of the
 * node.
 */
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

engine::Node* Find(std::string_view path)
{
    const auto named = engine::World::Instance().All(path);
    // Several nodes may answer to one path; those scaled to zero width can't be seen and are
    // passed over.
    const auto found = std::ranges::find_if(named, [](const auto* node) { return node->WorldScale().x != 0; });
    return found == named.end() ? nullptr : *found;
}

bool TakesTouches(const engine::Node& node)
{
    const auto pixel = engine::Screen::Current().WorldToPixels().Point(engine::Vec2{MiddleOf(node)});
    const auto* touched = engine::InputDriver::Instance().Touched(pixel);
    return touched && touched->IsPartOf(node);
}

bool IsCovered(const engine::Node& node)
{
    const auto* windows = UICenterMasterManager::Instance();
    if (!windows || !WindowControlUtil::HasPopUpWindow()) // mostly; asked in each frame
        return false;
    const WindowBase* top = nullptr;
    // Runs to the end, so that the last pop-up in the stack counts; windows of other types are
    // ignored.
    for (const auto* window : windows->Stack())
    {
        if (window->Type() == UIWindowType::PopUp)
            top = window;
    }
    return top && !node.IsPartOf(top->Host());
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
    // Only the height is compared. In a window from -300 to 300, a middle at exactly 300 is
    // already outside.
    const float height = page->Host().ToLocal(MiddleOf(node)).y;
    return height > window.bottom && height < window.top;
}

void BringIntoView(const engine::Node& node)
{
    // The building scrolls in its own way, so it is asked before the common page code.
    if (auto* building = node.GetInParents<BuildingScroll>())
        return building->Show(MiddleOf(node));
    PageUtil::BringIntoView(node, MiddleOf(node));
}

} // namespace game::Target
