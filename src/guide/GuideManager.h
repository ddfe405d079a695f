// Decides which tutorial runs, and says so to the features that behave differently meanwhile. A tutorial begins when
// its trigger comes; those of the first hour also follow each other by themselves.
//
// A tutorial never locks the player out. One that can't go on is given up and offered again at the next start.
#pragma once

#include <memory>
#include <vector>

#include "foundation/time/TimeManager.h"
#include "guide/GuideBase.h"

namespace game
{

class GuideManager : public Singleton<GuideManager>
{
public:
    GuideManager();

    void Init(std::vector<Tutorial> tutorials); // once, at the start

    // Begins or resumes the first tutorial that is due. One whose decisive step is done can be finished without the
    // rest.
    void CheckGuide(bool finishPassed);
    void ReceiveTrigger(GuideTrigger trigger);
    void GiveUp();  // the one that runs
    void SkipAll(); // for tests and for whoever shows the game

    GuideBase* CurrentGuide() const { return IsGuiding() ? currentGuide : nullptr; }
    bool IsGuiding() const;
    bool IsInCurGroupGuiding(GuideGroup group) const;
    bool GuideGroupIsFinished(GuideGroup group) const;
    bool FirstGuestsWait() const; // for the tutorial that welcomes them
    bool CustomerActionGuideStep1Finish() const;
    bool CustomerActionGuideFinished() const { return GuideGroupIsFinished(GuideGroup::CustomerAction); }
    bool GuideGroupStarted(GuideGroup group) const; // perhaps before a restart; what is finished counts, too
    bool KitchenFoodGuideStarted() const { return GuideGroupStarted(GuideGroup::KitchenFood); }
    bool CanClickBtn() const { return CustomerActionGuideFinished(); }
    bool InGuidingPause() const; // the building stands still while a tutorial explains it

private:
    GuideBase* Find(GuideGroup group) const; // null: it was finished before the start
    void Start(GuideBase& guide);

    std::vector<std::unique_ptr<GuideBase>> pendingGuides;
    GuideBase* currentGuide = nullptr; // the last one that began
    double admiredUntil = 0;           // a floor that has just opened
    EverySecond tick{[this] { CheckGuide(false); }};
};

} // namespace game
