/*
 * Holds the tutorials that were unfinished at the start and lets one at a time run. Triggers and
 * the check made every second both lead to Start, which alone decides whether a tutorial may begin
 * now. The current one hears each trigger first and moves by it. Guides stay in pendingGuides
 * after they end, so currentGuide remains valid and IsGuiding has to ask whether it still runs.
 */
#include "guide/GuideManager.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/DebugManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

constexpr std::string_view guideVersion = "1.0.0";
constexpr float openingTime = 1.5f;                     // in which a new floor is admired
constexpr auto lastOldGroup = GuideGroup::OpenBoxGuide; // older versions taught what comes up to here

void MigrateGuideVersion()
{
    auto& version = CommonDataHandle::Instance().GuideVersion;
    const auto former = version.Get();
    const bool isOld = !former.empty() && former != guideVersion;
    const bool skipsAll = DebugManager::Instance().IsJumpDebug();
    version.Set(std::string(guideVersion));
    // A new player and one with the current version get -1, so the loop does not run at all. An
    // older version marks the groups from CustomerAction to OpenBoxGuide, which makes the order of
    // GuideGroup matter: a group put in among these would be skipped for such players.
    const auto last = skipsAll ? GuideGroup::LuckySpinOpen : isOld ? lastOldGroup : GuideGroup(-1);
    for (int group = 0; group <= static_cast<int>(last); ++group)
        GuideDataManager::Instance().SaveGroupFinished(static_cast<GuideGroup>(group));
}

} // namespace

GuideManager::GuideManager()
{
    for (const auto& trigger : NamesOf(GuideTrigger{}).Members())
        GuideEventListener::Instance().AddListener<&GuideManager::ReceiveTrigger>(
            static_cast<GuideTrigger>(trigger.value), *this);
}

void GuideManager::Init(std::vector<Tutorial> tutorials)
{
    // Comes before the loop, which reads the marks that this may set.
    MigrateGuideVersion();
    for (auto& tutorial : tutorials)
    {
        if (!GuideDataManager::Instance().CurGroupIsFinished(tutorial.Group))
            pendingGuides.push_back(std::make_unique<GuideBase>(std::move(tutorial)));
    }
    WindowControlUtil::checkGuide = [] { GuideManager::Instance().CheckGuide(false); };
}

GuideBase* GuideManager::Find(GuideGroup group) const
{
    const auto found =
        std::ranges::find_if(pendingGuides, [group](const auto& guide) { return guide->About().Group == group; });
    return found == pendingGuides.end() ? nullptr : found->get();
}

void GuideManager::CheckGuide(bool finishPassed)
{
    // Whoever comes to a new country is greeted first, as soon as it can be seen.
    for (const auto& guide : pendingGuides)
    {
        if (guide->About().IsWelcome)
            Start(*guide);
    }
    if (IsGuiding())
        return;
    for (const auto& guide : pendingGuides)
    {
        // Those that are done or given up make room for the next one in the order.
        if (!guide->About().IsOfFirstHour || guide->IsFinishBlock() || guide->HasGivenUp())
            continue;
        // A known tutorial is finished on the spot and the loop goes on; the first that is not
        // settled ends it, even if Start refuses. With A known, B new and C behind them, A is
        // finished, B is tried and C waits.
        if (guide->IsKnown() || (guide->IsPassed() && finishPassed))
            guide->FinishedGroup();
        else if (guide->IsPassed())
            return;
        else
            return Start(*guide);
    }
}

void GuideManager::ReceiveTrigger(GuideTrigger trigger)
{
    // Set before Start is reached below, so a tutorial that needs a free screen is held back until
    // the time is over.
    if (trigger == GuideTrigger::UnlockBusiness)
        admiredUntil = engine::Now() + openingTime;
    // The running tutorial may end by this trigger, and then the one that begins with it can start
    // in the same call.
    if (auto* guide = CurrentGuide())
        guide->ReceiveTrigger(trigger);
    const auto begun =
        std::ranges::find_if(pendingGuides, [trigger](const auto& guide) { return guide->About().Start == trigger; });
    if (begun != pendingGuides.end())
        Start(**begun);
}

void GuideManager::Start(GuideBase& guide)
{
    // Tutorials lie over everything, so they begin only where nothing else wants the player's eye. A new dish would be
    // presented below them.
    const auto& about = guide.About();
    const bool isFree = WindowControlUtil::OnlyMainIsOpen(about.Page) &&
                        !WindowControlUtil::IsWaiting(WindowID::FoodUnlockView) && engine::Now() >= admiredUntil;
    if (IsGuiding() || WindowControlUtil::IsCovered() || !(about.OverWindow || isFree) || !guide.CanEnterGroup())
        return;
    // Here IsGuiding was false, so a guide that still runs has lost its window.
    if (guide.IsRunning()) // what it pointed at has led to another town, and would do so again
        return guide.GiveUp();
    // Set before EnterBlock, because IsGuiding and CurrentGuide look at it while the first step is
    // being shown.
    currentGuide = &guide;
    guide.EnterBlock();
    if (!guide.IsFinishBlock() && !IsGuiding())
        guide.GiveUp(); // it can't be shown, and must not pay its gifts each second
}

void GuideManager::GiveUp()
{
    auto* guide = CurrentGuide();
    if (!guide)
        return;
    // A reaction to CloseGuide may finish the tutorial in the regular way; only if none does is it
    // given up below.
    guide->ReceiveTrigger(GuideTrigger::CloseGuide); // some can end without this step
    if (guide->IsFinishBlock())
        return;
    engine::LogError("the tutorial {} can't go on at {}", engine::NameOf(guide->About().Group),
                     guide->CurrentDefineStep().StepName);
    // Buttons refuse until the first one is finished.
    if (guide->About().Group == GuideGroup::CustomerAction)
        guide->FinishedGroup();
    else
        guide->GiveUp();
}

void GuideManager::SkipAll()
{
    DebugManager::Instance().SetSwitch(DebugName::IsJumpGuide, true);
    // MarkFinished leaves isRunning alone, so CurrentGuide still finds the running one afterwards
    // and its window is closed.
    for (const auto& guide : pendingGuides)
        guide->MarkFinished();
    if (auto* guide = CurrentGuide())
        guide->GiveUp();
}

bool GuideManager::IsGuiding() const
{
    return currentGuide && currentGuide->IsRunning() && WindowControlUtil::HasShowWindow(WindowID::GuideView);
}

bool GuideManager::IsInCurGroupGuiding(GuideGroup group) const
{
    return currentGuide && currentGuide->About().Group == group && IsGuiding();
}

bool GuideManager::GuideGroupIsFinished(GuideGroup group) const
{
    const auto* guide = Find(group);
    // Finished groups are not taken into the list by Init, so one that is not found counts as
    // finished.
    return !guide || guide->IsFinishBlock();
}

bool GuideManager::FirstGuestsWait() const
{
    const auto* guide = Find(GuideGroup::CustomerAction);
    return guide && !guide->IsRunning() && !guide->IsFinishBlock();
}

bool GuideManager::CustomerActionGuideStep1Finish() const
{
    const auto* guide = Find(GuideGroup::CustomerAction);
    // The index is not saved: after a restart it is 0 until the tutorial has been entered again.
    return !guide || guide->CurrentStepIndex() > 0;
}

bool GuideManager::GuideGroupStarted(GuideGroup group) const
{
    const auto* guide = Find(group);
    // GroupIsStart reads the saved state of the first step, so it holds across a restart, unlike
    // IsRunning.
    return !guide || guide->IsFinishBlock() || guide->GroupIsStart();
}

bool GuideManager::InGuidingPause() const
{
    // A hidden step does not pause the building, since what it waits for has to come by itself.
    return IsGuiding() && currentGuide->CurrentDefineStep().PausesBuilding && !currentGuide->IsHidden();
}

} // namespace game
