#include "views/guide/DragHint.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "views/guide/Target.h"

namespace game
{

namespace
{

using engine::Vec2;

// One round of the glove, in seconds.
constexpr float rest = 0.1f, slide = 0.8f, fade = 0.2f, round = 1.3f;
constexpr float bothEnds = 224;      // what the ends take of the way
constexpr float arrowDistance = 108; // before the second end

bool IsTeachingOrders()
{
    return GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OrderGuide);
}

// The place of the food that the order tutorial has just given, or of another one that the guest wants.
std::optional<int> FoodForOrder()
{
    const auto& kitchen = Managers().FoodDataManager();
    const auto* bought = kitchen.GetOwnFoodModel(kitchen.BuyFoodConfigModel().FoodLevel);
    if (IsTeachingOrders() && bought)
        return bought->FoodPosition;
    for (const auto& food : kitchen.Foods().All())
    {
        if (Managers().OrderManager().CanPackagedFood(food.FoodLevel))
            return food.FoodPosition;
    }
    return {};
}

// The guest comes first: two foods that he wants are not to be merged.
std::optional<std::pair<int, int>> FindPlaces()
{
    if (const auto place = FoodForOrder())
        return std::pair(*place, 0);
    return IsTeachingOrders() ? std::nullopt : Managers().FoodDataManager().CheckCanMerge();
}

engine::Node* NodeOf(int place)
{
    return Target::Find(place == 0 ? "KitchenPage/Order/Bag" : fmt::format("Foods/{}", place));
}

} // namespace

COMPONENT(DragHint)

bool DragHint::Find()
{
    const auto found = FindPlaces();
    isNew = found && (*found != places || !from || !to);
    if (isNew)
    {
        places = *found;
        from = NodeOf(places.first);
        to = NodeOf(places.second);
        start = engine::Now();
    }
    return found && from && to;
}

std::vector<engine::Ref<engine::Node>> DragHint::Touchable() const
{
    std::vector nodes{from, to};
    if (places.second != 0)
        return nodes;
    nodes.emplace_back(Target::Find("KitchenPage/Order"));
    for (const auto& food : Managers().FoodDataManager().Foods().All())
    {
        if (Managers().OrderManager().CanPackagedFood(food.FoodLevel))
            nodes.emplace_back(NodeOf(food.FoodPosition));
    }
    return nodes;
}

void DragHint::Show(Vec2 first, Vec2 last)
{
    ends = {first, last};
    const auto time = static_cast<float>(std::fmod(engine::Now() - start, round)); // it may be there for days
    const auto place = first + (last - first) * std::clamp((time - rest) / slide, 0.0f, 1.0f);
    Host().SetActive(true);
    _Carried->Host().SetPosition(place.x, place.y);
    _Carried->SetAlpha(std::clamp(std::min(time / rest, 1 - (time - rest - slide) / fade), 0.0f, 1.0f));
    if (_Way)
        ShowWay(first, last);
}

// Neighbours need no line.
void DragHint::ShowWay(Vec2 first, Vec2 last) const
{
    const auto way = last - first;
    const float length = glm::length(way);
    _Way->SetActive(length > 2 * bothEnds);
    _Way->SetPosition((first.x + last.x) / 2, (first.y + last.y) / 2);
    _Way->SetRotation({0, 0, glm::degrees(std::atan2(way.y, way.x))});
    _Dots->SetWidth(length - bothEnds);
    _Arrow->SetPosition(length / 2 - arrowDistance, 0);
}

void DragHint::Hide()
{
    Host().SetActive(false);
    places = {};
}

} // namespace game
