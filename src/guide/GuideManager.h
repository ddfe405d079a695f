// Decides which tutorial runs, and says so to the features that behave differently meanwhile.
#pragma once

#include "guide/GuideEventListener.h"

namespace game
{

// LATER: there are no tutorials yet, so all of them count as finished.
class GuideManager : public Singleton<GuideManager>
{
public:
    void Init() {}
    // Starts or resumes the first tutorial that is due. A passed one stood at its last step.
    void CheckGuide(bool /*finishPassed*/) {}

    bool IsGuiding() const { return false; }
    bool IsInCurGroupGuiding(GuideGroup) const { return false; }
    bool GuideGroupIsFinished(GuideGroup) const { return true; }
    bool CustomerActionGuideStep1Finish() const { return true; }
    bool CustomerActionGuideFinished() const { return true; }
    bool KitchenFoodGuideStarted() const { return true; }
    bool CanClickBtn() const { return true; }

    bool InGuidingPause = false; // the building stands still while a tutorial explains it
};

} // namespace game
