/*
 * Runs one tutorial as a walk through its steps, whose flags are kept in states and saved as they
 * change. EnterBlock chooses the first step, ShowStep passes over what is not needed and shows the
 * rest, and ReceiveTrigger turns what happens in the game into a move. The walk ends in
 * FinishedGroup, which is saved, or in GiveUp, which is not.
 */
#include "guide/GuideBase.h"

#include "guide/GuideLogicManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

void Log(std::string_view event)
{
    if (!event.empty())
        EventLogger::Instance().LogGuideEvent(event);
}

void Call(const std::function<void()>& action)
{
    if (action)
        action();
}

} // namespace

// The group is read from the member, since the argument has been moved away by then; this needs
// tutorial to be declared before config.
GuideBase::GuideBase(Tutorial about) : tutorial(std::move(about)), config(GetGuideConfig(tutorial.Group))
{
    LoadStates();
}

// The steps may have changed since they were saved. Whoever had begun then is not led through the new ones.
void GuideBase::LoadStates()
{
    states = GuideDataManager::Instance().GetGroupStepsState(tutorial.Group);
    const auto isSaved = [this](const GuideDefine& step) { return states.count(step.StepName) > 0; };
    // With a and b saved and a, b and c in the table, c is missing and all states are made anew.
    // Afterwards each step of the table has an entry, which StateOf relies on, as at() throws
    // without one.
    if (std::ranges::all_of(config, isSaved))
        return;
    const bool hasBegun = std::ranges::any_of(states, [](const auto& state) { return state.second.IsEnter; });
    if (hasBegun && tutorial.Resumes)
        MarkFinished();
    states.clear();
    for (const auto& step : config)
        states[step.StepName] = {};
    Save();
}

bool GuideBase::CanEnterGroup() const
{
    return !IsFinishBlock() && !hasGivenUp && (!tutorial.CanEnter || tutorial.CanEnter());
}

bool GuideBase::IsPassed() const
{
    return !tutorial.DecisiveStep.empty() && states.at(std::string(tutorial.DecisiveStep)).IsExit;
}

void GuideBase::EnterBlock()
{
    Call(tutorial.Enter);
    Log(tutorial.Event);
    // Set before ShowStep, which may find no step left and finish at once. Set afterwards, it
    // would leave a finished tutorial running.
    isRunning = true;
    ShowStep(FirstStep());
}

std::size_t GuideBase::FirstStep() const
{
    std::size_t first = 0;
    // With steps 0 and 1 done it stops at 2. The bound ends the loop when all are done, because
    // GroupStepIsExit says true behind the last step, too.
    while (tutorial.Resumes && first < config.size() && GroupStepIsExit(first))
        ++first;
    return first;
}

bool GuideBase::IsNeeded(const GuideDefine& step) const
{
    return std::ranges::none_of(tutorial.Needs,
                                [&step](const auto& need) { return need.Step == step.StepName && need.IsMet(); });
}

void GuideBase::ShowStep(std::size_t step)
{
    for (; step < config.size() && !IsNeeded(config[step]); ++step)
        states[config[step].StepName] = {true, true, true};
    // The index stays at the last step shown, since CurrentDefineStep would throw behind the end.
    if (step >= config.size())
        return FinishedGroup();
    currentStepIndex = step;
    isHidden = false;
    auto& state = states[config[step].StepName];
    state.IsEnter = state.IsShowing = true;
    Save();
    // Asked before the window is opened, so that only a view that was already there is told to go
    // on to the next step.
    const bool isNext = WindowControlUtil::HasShowWindow(WindowID::GuideView);
    if (!isNext)
        WindowControlUtil::ShowWindow(WindowID::GuideView);
    GuideLogicManager::Instance().Run(config[step].GuideLogicName, &GuideLogic::BeforeStepStart);
    if (isNext)
        MessageManager::Instance().SendMessage(MessageName::ShowNextGuide);
}

void GuideBase::Hide()
{
    isHidden = true;
    GuideLogicManager::Instance().Run(CurrentDefineStep().GuideLogicName, &GuideLogic::AfterStepEnd);
    MessageManager::Instance().SendMessage(MessageName::HideGuide);
}

void GuideBase::Exit()
{
    states[CurrentDefineStep().StepName] = {true, true, true};
    Save();
    GuideLogicManager::Instance().Run(CurrentDefineStep().GuideLogicName, &GuideLogic::AfterStepEnd);
}

void GuideBase::ReceiveTrigger(GuideTrigger trigger)
{
    const auto isMeant = [this, trigger](const GuideReaction& reaction)
    {
        return reaction.Trigger == trigger &&
               (reaction.Step.empty() || reaction.Step == CurrentDefineStep().StepName) &&
               (!reaction.If || reaction.If());
    };
    // The first reaction that fits wins, so one with a condition or a step has to stand before a
    // general one for the same trigger.
    const auto reaction = std::ranges::find_if(tutorial.Reactions, isMeant);
    if (reaction == tutorial.Reactions.end())
        return;
    Call(reaction->Before);
    if (reaction->Move == GuideMove::Finish)
        FinishedGroup();
    else if (reaction->Move == GuideMove::Next)
    {
        // Exit works on the current step, so it comes before ShowStep moves the index.
        Exit();
        ShowStep(currentStepIndex + 1);
    }
    else if (reaction->Move == GuideMove::Hide)
        Hide();
    Log(reaction->Event);
    Call(reaction->After);
}

void GuideBase::MarkFinished()
{
    isFinished = true;
    GuideDataManager::Instance().SaveGroupFinished(tutorial.Group);
}

// The next tutorial may begin before this returns, since the window closes.
void GuideBase::FinishedGroup()
{
    MarkFinished();
    // A tutorial can also be finished without having run; then there is no step to close, and only
    // the message is sent.
    if (std::exchange(isRunning, false))
        Exit();
    MessageManager::Instance().SendMessage(MessageName::FinishGuideBlock);
}

void GuideBase::GiveUp()
{
    // Kept in memory only. The saved steps stay as they are, so a tutorial that resumes comes back
    // to the same step after a restart.
    hasGivenUp = true;
    if (!std::exchange(isRunning, false))
        return;
    Hide();
    WindowControlUtil::CloseWindow(WindowID::GuideView);
}

} // namespace game
