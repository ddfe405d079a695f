// Keeps how far the player is in the tutorials.
#pragma once

#include <string>

#include "foundation/Json.h"
#include "foundation/Singleton.h"
#include "guide/GuideEventListener.h"

namespace game
{

struct GuideState
{
    bool IsEnter = false;
    bool IsShowing = false;
    bool IsExit = false; // the player has done it
    JSON_RECORD(GuideState, IsEnter, IsShowing, IsExit)
};

using GuideStates = Dictionary<std::string, GuideState>; // by the names of the steps

class GuideDataManager : public Singleton<GuideDataManager>
{
public:
    GuideDataManager();

    bool CurGroupIsFinished(GuideGroup group) const;
    void SaveGroupFinished(GuideGroup group);

    GuideStates GetGroupStepsState(GuideGroup group) const; // empty when nothing is known
    void SaveGroupStepsState(GuideGroup group, const GuideStates& states) const;

private:
    Dictionary<std::string, bool> finished;
};

} // namespace game
