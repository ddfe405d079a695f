// Leads the player through one tutorial, step by step, and saves each step. Only GuideManager begins it, one at a time.
#pragma once

#include "guide/GuideDataManager.h"
#include "guide/GuideDefine.h"
#include "guide/Tutorial.h"

namespace game
{

class GuideBase
{
public:
    explicit GuideBase(Tutorial tutorial);

    const Tutorial& About() const { return tutorial; }
    const GuideConfig& Config() const { return config; }
    const GuideDefine& CurrentDefineStep() const { return config.at(currentStepIndex); }
    std::size_t CurrentStepIndex() const { return currentStepIndex; }
    bool IsHidden() const { return isHidden; } // its step waits for something that comes by itself

    bool IsRunning() const { return isRunning; }
    bool IsFinishBlock() const { return isFinished; }
    bool HasGivenUp() const { return hasGivenUp; }
    bool CanEnterGroup() const;
    bool IsKnown() const { return tutorial.IsKnown && tutorial.IsKnown(); }
    bool IsPassed() const; // its decisive step is done
    bool GroupIsStart() const { return StateOf(0).IsShowing; }
    bool GroupStepIsExit(std::size_t step) const { return step >= config.size() || StateOf(step).IsExit; }

    void EnterBlock();
    void ReceiveTrigger(GuideTrigger trigger);
    void FinishedGroup();
    void MarkFinished(); // without a word
    void GiveUp();       // until the next start

private:
    const GuideState& StateOf(std::size_t step) const { return states.at(config[step].StepName); }
    void LoadStates();
    std::size_t FirstStep() const;
    bool IsNeeded(const GuideDefine& step) const;
    void ShowStep(std::size_t step); // or a later one that is needed, or the end
    void Hide();
    void Exit();
    void Save() const { GuideDataManager::Instance().SaveGroupStepsState(tutorial.Group, states); }

    const Tutorial tutorial;
    const GuideConfig& config;
    GuideStates states;
    std::size_t currentStepIndex = 0;
    bool isHidden = false;
    bool isRunning = false;
    bool isFinished = false;
    bool hasGivenUp = false;
};

} // namespace game
