#include "scene/BottomCustomerItem.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"
#include "foundation/content/PoolManager.h"
#include "scene/Walk.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

namespace
{

COMPONENT(BottomCustomerItem)

constexpr float laneBorder = -66;

} // namespace

void BottomCustomerItem::InitItem(const MoveModel& model)
{
    moveModel = model;
    targetIndex = 1;
    Host().SetPosition({PointAt(0), 0});
    ChooseFacing();
    _SkeletonAnim->SetData(ThemeUtil::GetCustomerActionDataAsset(moveModel.CustomerId));
    _SkeletonAnim->Play("walk", true);
    SortByPlace();
}

// The paths begin and end just beyond the building; a wider screen shows more of the street. It may become wider while
// somebody walks there.
engine::Vec2 BottomCustomerItem::PointAt(std::size_t index) const
{
    auto point = moveModel.Path[index];
    const float beyond = (engine::Screen::Current().UnitSize().x - engine::Screen::designWidth) / 2;
    if (index == 0 || index + 1 == moveModel.Path.size())
        point.x += point.x < 0 ? -beyond : beyond;
    return point;
}

// Who walks nearer to the player's side of the street lies over the others, and all over those in the hall.
void BottomCustomerItem::SortByPlace()
{
    _SkeletonAnim->SetSortingOrder(moveModel.Path[targetIndex].y > laneBorder ? 5 : 6);
}

// Where the path first leads to a side. Figures are drawn facing left.
void BottomCustomerItem::ChooseFacing()
{
    const auto& path = moveModel.Path;
    for (std::size_t i = 1; i < std::min<std::size_t>(path.size(), 3); ++i)
    {
        const float way = path[i].x - path[i - 1].x;
        if (std::abs(way) < 1)
            continue;
        Host().SetRotation({0, way < 0 ? 0 : 180, 0});
        return;
    }
}

void BottomCustomerItem::OnItemUpdate()
{
    const auto& path = moveModel.Path;
    if (targetIndex >= path.size())
        return PoolManager::Instance().Recycle(PoolType::BottomCustomerItem, Host());

    if (!Walk(Host(), {PointAt(targetIndex), 0}, moveModel.Speed))
        return;
    if (++targetIndex >= path.size())
        return;
    SortByPlace();
    if (path[targetIndex].y > path[targetIndex - 1].y)
    {
        _SkeletonAnim->SetData(ThemeUtil::GetCustomerOutDataAsset(moveModel.CustomerId));
        _SkeletonAnim->Play("animation", true);
    }
}

} // namespace game
