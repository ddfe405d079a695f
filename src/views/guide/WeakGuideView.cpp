// A quiet hint: a glove taps at what is worth doing, or carries a food to where it belongs. The building glides to a
// floor that is out of sight. No dim and no words; it is gone at the next touch.
#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "game/guide/WeakGuideManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/SingletonManager.h"
#include "scene/BuildingItem.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/Window.h"
#include "ui/windows/WindowControlUtil.h"
#include "views/guide/Pointed.h"
#include "views/guide/Target.h"

namespace game
{

namespace
{

class WeakGuideView final : public Window
{
    engine::Ref<Hand> _Hand;
    engine::Ref<engine::Node> _Glove; // floors have their own
    engine::Ref<DragHint> _Drag;
    engine::Ref<engine::Sprite> _Food;
    FIELDS(_Hand, _Glove, _Drag, _Food)

    engine::Ref<engine::Node> target;
    bool isInView = false; // the glove comes when the building has come to rest, or the tap would miss
    engine::Vec2 place{0, 0};
    float nextLook = 0;

    void OnShowWindow() override { TellWhatIsPointedAt(_Hand, _Drag); }
    void OnDestroyWindow() override { MessageManager::Instance().SendMessage(MessageName::CloseWeakGuide); }

    void OnWindowUpdate() override
    {
        if (WindowControlUtil::HasPopUpWindow()) // one that opened by itself
            return Close();
        if (DataAs<WeakGuideData>().Targets.empty() && KitchenViewUtil::KitchenShown() && _Drag->Find())
            return Carry();
        if (!target)
        {
            target = FindTarget();
            isInView = false;
        }
        if (!target || !target->ActiveInHierarchy())
            return Close();
        if (!isInView)
            Approach();
        if (!isInView)
            return;
        _Hand->PointAt(PlaceOf(*target));
        if (engine::Now() < nextLook)
            return;
        nextLook = engine::Now() + 0.2f; // a look at what covers it takes as long as drawing everything
        _Hand->Host().SetActive(Target::TakesTouches(*target));
    }

    // Some buttons lie too low or too high for the best place.
    void Approach()
    {
        const bool isThere = Target::GlideIntoView(*target);
        const auto before = std::exchange(place, PlaceOf(*target));
        isInView = isThere || glm::distance(before, place) < 1;
        if (isInView)
            ShowOnFloor();
    }

    void ShowOnFloor() const
    {
        const auto* floor = target->GetInParents<BuildingItem>();
        _Glove->SetActive(!floor);
        if (floor)
            MessageManager::Instance().SendMessage(MessageName::WeakGuideBusiness, floor->Type(),
                                                   Managers().Place(floor->Type()).Level() == 0);
    }

    engine::Vec2 PlaceOf(const engine::Node& node) const
    {
        return engine::Vec2{Host().ToLocal(Target::MiddleOf(node))};
    }

    void Carry()
    {
        const auto& foods = Managers().FoodDataManager().Foods();
        if (const auto* food = foods.Find(_Drag->Place()); food && _Drag->IsNew())
            ThemeUtil::SetFoodSprite(*_Food, food->FoodLevel);
        _Drag->Show(PlaceOf(*_Drag->From()), PlaceOf(*_Drag->To()));
    }

    engine::Node* FindTarget() const
    {
        for (const auto& path : DataAs<WeakGuideData>().Targets)
        {
            if (auto* found = Target::Find(path); found && (Target::LiesOnPage(*found) || Target::TakesTouches(*found)))
                return found;
        }
        return nullptr;
    }
};
COMPONENT(WeakGuideView)

} // namespace

} // namespace game
