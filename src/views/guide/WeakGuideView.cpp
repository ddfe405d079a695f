// A quiet hint: a glove taps at what is worth doing, or carries a food to where it belongs. No dim and no words; it is
// gone at the next touch. Who taps where it points is led on, to the button in the window that has opened.
//
// It never moves the building by itself. It points at the arrow in the direction of what is out of sight, and that one
// then leads there.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"
#include "game/guide/WeakGuideManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"
#include "scene/BuildingItem.h"
#include "scene/BuildingScroll.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/guide/DragHint.h"
#include "views/guide/Hand.h"
#include "views/guide/Target.h"

namespace game
{

namespace
{

constexpr float patience = 3; // seconds until a window that was to open has its button

class WeakGuideView final : public WindowBase
{
    engine::Ref<Hand> _Hand;
    engine::Ref<engine::Node> _Glove; // floors have their own
    engine::Ref<DragHint> _Drag;
    engine::Ref<engine::Sprite> _Food;
    FIELDS(_Hand, _Glove, _Drag, _Food)

    const Hint* hint = nullptr;           // one of the data
    std::size_t step = 0;                 // on its way
    engine::Ref<engine::Node> target;     // of the step
    engine::Ref<BuildingScroll> building; // on which the target lies; none: elsewhere
    engine::Ref<engine::Node> pointed;    // the target, or the arrow that leads there
    int touches = 0;                      // that were there before
    double since = 0;                     // the last of them
    bool isFree = false;                  // nothing covers it
    bool isInLesson = false;              // about the window to which it has led
    double nextLook = 0;

    void OnShowWindow() override { Wait(); }

    void OnDestroyWindow() override
    {
        Hide();
        if (hint)
            Hints::Instance().Remember(*hint);
    }

    void OnWindowUpdate() override
    {
        if (!isInLesson && engine::InputDriver::Instance().Touches() != touches)
            return AnswerTouch();
        if (WindowControlUtil::HasShowWindow(WindowID::GuideView))
            return GiveWay();
        if (std::exchange(isInLesson, false)) // its taps were for Maple
            Wait();
        if (!target && !FindTarget())
            return Miss();
        if (IsFood())
            return Carry();
        if (!target->ActiveInHierarchy() || Target::IsCovered(*target)) // by a window that opened by itself
            return Close();
        Point();
    }

    // A lesson begins. The hint goes on after one about the window to which it has led.
    void GiveWay()
    {
        if (step == 0)
            return Close();
        Hide();
        isInLesson = true;
    }

    void Miss() const
    {
        if (step == 0 || engine::Since(since) > patience)
            Close();
    }

    void Wait()
    {
        touches = engine::InputDriver::Instance().Touches();
        since = engine::Now();
        pointed = nullptr;
    }

    void Hide() const
    {
        _Hand->Host().SetActive(false);
        _Drag->Hide();
        MessageManager::Instance().SendMessage(MessageName::CloseWeakGuide);
    }

    void AnswerTouch()
    {
        const auto& input = engine::InputDriver::Instance();
        Hide();
        if (pointed && input.Tapped() && input.Tapped()->IsPartOf(*pointed))
            LeadOn();
        else if (!input.IsBusy())
            Close();
    }

    void LeadOn()
    {
        if (!target)
            return Close();
        if (pointed != target)
            building->GlideTo(engine::MiddleOf(*target));
        else if (++step < hint->Way.size())
            target = nullptr;
        else
            return Close();
        Wait();
    }

    bool IsFood() const { return hint->Way[step] == Hint::food; }

    bool FindTarget()
    {
        if (hint)
            return FindStep();
        for (const auto& candidate : DataAs<WeakGuideData>().Hints)
        {
            hint = &candidate;
            if (FindStep())
                return true;
        }
        hint = nullptr;
        return false;
    }

    bool FindStep()
    {
        if (IsFood())
            return true;
        if (auto* found = Target::Find(hint->Way[step]))
            target = Target::LiesOnPage(*found) || Target::TakesTouches(*found) ? found : nullptr;
        building = target ? target->GetInParents<BuildingScroll>() : nullptr;
        if (target && !building && !Target::LiesInItsPage(*target))
            Target::BringIntoView(*target);
        return target.Get() != nullptr;
    }

    void Point()
    {
        auto* arrow = building && !building->IsGliding() ? building->ArrowTo(engine::MiddleOf(*target)) : nullptr;
        if (auto* wanted = arrow ? arrow : target.Get(); pointed != wanted)
        {
            pointed = wanted;
            nextLook = 0;
            ShowGlove();
        }
        if (building && building->IsGliding()) // the tap would miss
            return _Hand->Host().SetActive(false);
        // A look at what covers it takes as long as drawing everything.
        if (engine::Now() >= nextLook)
        {
            nextLook = engine::Now() + 0.5f;
            isFree = Target::TakesTouches(*pointed);
        }
        if (isFree)
            _Hand->PointAt(PlaceOf(*pointed));
        else
            _Hand->Host().SetActive(false);
    }

    // That of a floor goes along with it.
    void ShowGlove() const
    {
        const auto* floor = pointed->GetInParents<BuildingItem>();
        _Glove->SetActive(!floor);
        auto& messages = MessageManager::Instance();
        messages.SendMessage(MessageName::CloseWeakGuide);
        if (floor)
            messages.SendMessage(MessageName::WeakGuideBusiness, floor->Type(),
                                 Managers().Place(floor->Type()).Level() == 0);
    }

    engine::Vec2 PlaceOf(const engine::Node& node) const
    {
        return engine::Vec2{Host().ToLocal(engine::MiddleOf(node))};
    }

    void Carry()
    {
        if (!_Drag->Find())
            return Miss();
        if (Target::IsCovered(*_Drag->From()))
            return Close();
        const auto& foods = Managers().FoodDataManager().Foods();
        if (const auto* food = foods.Find(_Drag->Place()); food && _Drag->IsNew())
            ThemeUtil::SetFoodSprite(*_Food, food->FoodLevel);
        _Drag->Show(PlaceOf(*_Drag->From()), PlaceOf(*_Drag->To()));
    }
};
COMPONENT(WeakGuideView)

} // namespace

} // namespace game
