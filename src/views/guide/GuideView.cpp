// Shows the present step of a tutorial: Maple says a line, or a glove shows what to tap or to drag while a plate tells
// why. What the player is to touch lies open, all else is held by the mask.
//
// It never locks the player out. When a target doesn't come, or a wait doesn't end, the tutorial is given up. While
// another window lies over the target, the step stays out of its way.
#include <algorithm>
#include <array>

#include <glm/geometric.hpp>

#include "engine/core/Log.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "game/events/EventLeaderboardManager.h"
#include "guide/GuideManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/guide/DragHint.h"
#include "views/guide/GuideMask.h"
#include "views/guide/Hand.h"
#include "views/guide/Target.h"

namespace game
{

namespace
{

using engine::Vec2;

constexpr float patience = 5;     // seconds that a target may take to come
constexpr float longestWait = 45; // for what comes by itself
constexpr int mostVainTaps = 20;
constexpr float speechTime = 0.5f;  // until the words are there; then taps count
constexpr float speechHeight = 850; // with Maple
constexpr float entrance = 0.2f;    // in which she comes before her words
constexpr float dragMargin = 100;   // of the light around both ends
constexpr float plateHeight = 236;
constexpr float plateGap = 95;    // between the light and the plate
constexpr float plateRoom = 360;  // that the plate needs above the light
constexpr float tightRoom = 260;  // and at least, so that a window's own words stay free
constexpr float helmet = 60;      // above the plate
constexpr float plateMargin = 10; // to the lower edge of the screen

struct Mood
{
    std::string_view opening, loop;
};
constexpr std::array moods{Mood{"animation_01", "animation_01_01"}, Mood{"animation_2", "animation_02_02"},
                           Mood{"animation_03", "animation_03_03"}};

// Only the words about an event have a place to fill in.
void SetWords(engine::Label& label, const std::string& key)
{
    LocalizationUtil::SetLabel(key, label,
                               LocalizationUtil::GetLocalValue(EventLeaderboardManager::Instance().GetEventNameKey()));
}

class GuideView final : public WindowBase
{
    engine::Ref<GuideMask> _Mask;
    engine::Ref<engine::AlphaTween> _Shown; // all but the mask
    engine::Ref<engine::Node> _Speech, _Hint;
    engine::Ref<Hand> _Hand;
    engine::Ref<engine::Figure> _Maple;
    engine::Ref<engine::ScaleTween> _Dialog;
    engine::Ref<engine::Label> _Words, _HintWords;
    engine::Ref<DragHint> _Drag;
    FIELDS(_Mask, _Shown, _Speech, _Hand, _Hint, _Maple, _Dialog, _Words, _HintWords, _Drag)

    const GuideDefine* step = nullptr; // that is shown; none while the tutorial waits for something
    const GuideDefine* due = nullptr;  // that will be shown, once what has come before it is seen
    double dueSince = 0;
    engine::Ref<engine::Node> target;  // of a tap
    engine::Ref<engine::Node> picture; // that is lit in its place
    bool isShown = false;              // what the step has to say or to point at
    bool isTouched = false;
    int vainTaps = 0;    // in the light, in this step
    bool isRead = false; // words that go with the first tap
    double begun = 0;    // the step
    double since = 0;    // when the step, or the wait for its target, began

    void OnShowWindow() override
    {
        Clear();
        On({MessageName::ShowNextGuide, MessageName::HideGuide}, [this] { Follow(); });
        On(MessageName::FinishGuideBlock, [this] { Close(); });
    }

    void OnWindowUpdate() override
    {
        if (!GuideManager::Instance().CurrentGuide())
            return Close();
        Follow();
        if (!step)
            GiveUpAfter(longestWait);
        else if (step->GuideType == GuideType::Introduce)
            Light();
        else if (step->GuideType == GuideType::Click)
            Point();
        else
            Drag();
        CountTaps();
    }

    // The tutorial's present step is shown once what has come before it is seen.
    void Follow()
    {
        const auto* guide = GuideManager::Instance().CurrentGuide();
        const bool isClosed = WindowControlUtil::GetWindowObject(WindowID::GuideView) != &Host(); // it only fades
        if (!guide || isClosed)
            return;
        const auto* present = &guide->CurrentDefineStep();
        if (std::exchange(due, present) != present)
            dueSince = engine::Now();
        if (guide->IsHidden() || engine::Since(dueSince) < present->Wait ||
            WindowControlUtil::HasShowWindow(WindowID::MilestoneAnimView))
            present = nullptr;
        if (present != step)
            Change(present);
    }

    // What is lit may do nothing: a price that can't be paid, or no room for what it buys.
    void CountTaps()
    {
        const auto& input = engine::InputDriver::Instance();
        const bool isReleased = std::exchange(isTouched, input.IsBusy()) && !isTouched;
        if (isReleased && step && step->GuideType == GuideType::Click && _Mask->IsLit(input.TapPoint()) &&
            ++vainTaps > mostVainTaps)
            GuideManager::Instance().GiveUp();
    }

    void GiveUpAfter(float seconds) const
    {
        if (engine::Since(since) > seconds)
            GuideManager::Instance().GiveUp();
    }

    void Clear()
    {
        _Mask->FullMask();
        FadeOut();
        target = picture = nullptr;
        since = engine::Now();
    }

    void FadeOut()
    {
        if (!std::exchange(isShown, false))
            return;
        _Shown->PlayReverse();
        _Shown->OnFinish([this] { _Shown->Host().SetActive(isShown); });
    }

    // Who calls it adds what is to be seen.
    void FadeIn()
    {
        isShown = true;
        _Speech->SetActive(false);
        _Hint->SetActive(false);
        _Hand->Host().SetActive(false);
        _Drag->Hide();
        _Shown->Host().SetActive(true);
        _Shown->Replay();
    }

    // Maple stays where she is for the next line of a talk, unless that is about something else on the screen.
    void Change(const GuideDefine* next)
    {
        const bool isTalking = step && next && step->GuideType == GuideType::Introduce &&
                               step->MaskTargetObjName == next->MaskTargetObjName;
        step = next;
        vainTaps = 0;
        isRead = false;
        begun = engine::Now();
        if (!step || step->GuideType != GuideType::Introduce)
            return Clear();
        if (!isTalking)
            Clear();
        since = engine::Now();
        Speak(!isTalking);
    }

    void Speak(bool isFirst)
    {
        if (isFirst)
            FadeIn();
        _Speech->SetActive(true);
        const auto& mood = moods.at(static_cast<std::size_t>(step->GuideEmoji));
        _Maple->Initialize();
        _Maple->Play(isFirst ? mood.opening : mood.loop, !isFirst);
        if (isFirst)
            _Maple->OnComplete([this, loop = mood.loop] { _Maple->Play(loop, true); });
        SetWords(*_Words, step->IntroContent);
        _Dialog->Replay();
        _Mask->SetDim(!step->NoNeedMask);
        _Mask->onTap = [this]
        {
            if (engine::Since(since) < speechTime)
                return;
            if (!target && !step->MaskTargetObjName.empty())
                engine::LogError("a tutorial speaks of {}, which isn't there", step->MaskTargetObjName);
            GuideEventListener::Instance().SendTrigger(GuideTrigger::OnClickGuideIntroduce);
        };
    }

    // Maple stands at the lower edge, or at the upper one when she hides less of what she speaks of there.
    void Light()
    {
        if (!target && !step->MaskTargetObjName.empty())
            target = Target::Find(step->MaskTargetObjName);
        const float half = HalfHeight();
        bool isAbove = false;
        if (target)
        {
            const auto light = PlaceOf(*target) + Vec2{step->MaskOffset, 0};
            _Mask->SetCircle(light, step->MaskRadius, step->MaskIsStatic);
            isAbove = light.y < 0 && light.y - step->MaskRadius < speechHeight - half;
        }
        _Speech->SetPosition(0, isAbove ? half - speechHeight : -half);
        _Dialog->delay = isAbove ? 0 : entrance; // nothing to stand on up there
    }

    Vec2 PlaceOf(const engine::Node& node) const { return Vec2{Host().ToLocal(engine::MiddleOf(node))}; }

    float HeightOf(const engine::Node& node) const
    {
        const auto area = engine::AreaOf(node);
        return (area.top - area.bottom) * node.WorldScale().y / Host().WorldScale().y;
    }

    // Something that is only to be looked at has no target of its own: a tap anywhere goes on.
    void Point()
    {
        const bool isAnywhere = step->ClickObjName.empty();
        if (!target || !target->ActiveInHierarchy())
        {
            target = Target::Find(isAnywhere ? step->MaskTargetObjName : step->ClickObjName);
            if (!target)
                return Miss();
            Target::BringIntoView(*target);
            if (!isAnywhere)
                _Mask->SetGuideMask({target}, engine::Now() + speechTime);
        }
        if (!Target::LiesInItsPage(*target)) // a page may glide on when it is opened, or has been pushed
            Target::BringIntoView(*target);
        if (Target::IsCovered(*target))
            return StepAside();
        if (step->NoNeedMask && !step->MaskIsStatic)
            return Tell();
        Begin();
        const auto& lit = Lit();
        const auto& pointed = lit.IsPartOf(*target) ? lit : *target;
        const Vec2 offset{step->MaskOffset, 0};
        const auto light = PlaceOf(lit) + offset;
        const float radius = step->MaskRadius;
        _Mask->SetCircle(light, radius, step->MaskIsStatic);
        const auto hand = isAnywhere ? _Hand->PointAt(light - Vec2{0, radius})
                                     : _Hand->PointAt(PlaceOf(pointed) + offset, HeightOf(pointed));
        const auto* window = target->GetInParents<WindowBase>();
        PlaceHint(std::min(light.y - radius, hand.Low), std::max(light.y + radius, hand.High),
                  window && window->Type() == UIWindowType::PopUp && light.y < 0);
    }

    // The whole window takes taps. The words stand at the lower edge until the first one.
    void Tell()
    {
        since = engine::Now();
        if (isRead)
            return;
        Begin();
        PlaceHint(-HalfHeight(), -HalfHeight(), false);
        isRead = engine::Since(begun) > speechTime && engine::InputDriver::Instance().IsBusy();
        if (isRead)
            FadeOut();
    }

    // A wide button may be lit where its picture is.
    const engine::Node& Lit()
    {
        if (!picture && !step->MaskTargetObjName.empty())
            picture = Target::Find(step->MaskTargetObjName);
        return picture ? *picture : *target;
    }

    void Miss()
    {
        FadeOut();
        GiveUpAfter(patience);
    }

    void StepAside()
    {
        Clear();
        _Mask->TakeTouches(false);
    }

    void Begin()
    {
        since = engine::Now();
        if (isShown)
            return;
        FadeIn();
        _Mask->TakeTouches(!step->NoNeedMask || step->MaskIsStatic);
        _Mask->SetDim(!step->NoNeedMask);
        _Mask->onTap = [told = engine::Now()]
        {
            if (engine::Since(told) >= speechTime)
                GuideEventListener::Instance().SendTrigger(GuideTrigger::OnClickGuideMeshCollider);
        };
        SetWords(*_HintWords, step->IntroContent);
        _Hint->SetActive(true);
    }

    static float HalfHeight() { return engine::Screen::Current().UnitSize().y / 2; }

    // Above what is lit and pointed at, or below it where there is no room. The words of a window stand above its
    // buttons, so there the plate goes below, or else to the upper edge.
    void PlaceHint(float low, float high, bool isWindowsButton)
    {
        const float half = HalfHeight(), distance = plateGap + plateHeight / 2;
        const float highest = half - helmet - plateHeight / 2, lowest = plateHeight / 2 - half;
        const float above = high + distance, below = low - distance;
        const float place =
            isWindowsButton ? (half + low >= tightRoom ? below : highest) : (half - high >= plateRoom ? above : below);
        _Hint->SetPosition(0, std::clamp(place, lowest + plateMargin, highest));
    }

    void Drag()
    {
        if (!_Drag->Find())
            return Miss();
        if (Target::IsCovered(*_Drag->From()))
            return StepAside();
        _Mask->SetGuideMask(_Drag->Touchable());
        Begin();
        const auto from = PlaceOf(*_Drag->From()), to = PlaceOf(*_Drag->To());
        const auto middle = (from + to) / 2.0f;
        const float radius = glm::length(to - from) / 2 + dragMargin;
        _Mask->SetCircle(middle, radius);
        PlaceHint(middle.y - radius, middle.y + radius, false);
        _Drag->Show(from, to);
    }
};
COMPONENT(GuideView)

} // namespace

} // namespace game
