// The steps of all tutorials, as the table "Guide_Step" lists them. A step says one sentence: Maple does, or the plate
// beside something that is to be tapped or dragged.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "guide/GuideEventListener.h"

namespace game
{

class CSVRecord;

NAMED_ENUM(GuideType, Introduce, Click, Drag)
NAMED_ENUM(GuideEmoji, Normal, Laugh, Encourage)

struct GuideDefine
{
    GuideGroup Group{};
    std::string StepName; // in saves
    game::GuideType GuideType{};
    std::string IntroContent;      // the key of the text
    std::string ClickObjName;      // what is to be tapped, as a path of names; empty: a tap anywhere goes on
    std::string MaskTargetObjName; // where the light falls, when that is something else
    float MaskRadius = 0;          // of the light
    float MaskOffset = 0;          // to the right, of the light and the glove
    bool MaskIsStatic = false;     // all is dimmed, or nothing when it needs no mask
    float Wait = 0;                // seconds in which what has just come is seen alone
    game::GuideEmoji GuideEmoji{}; // Maple's mood
    bool NoNeedMask = false;       // nothing is dimmed
    bool PausesBuilding = false;   // while the step is shown
    std::string GuideLogicName;    // of what is done for it, see GuideLogicManager

    void Read(const CSVRecord& row);
    GuideGroup Key() const { return Group; }
};

using GuideConfig = std::vector<GuideDefine>;

const GuideConfig& GetGuideConfig(GuideGroup group); // throws when it has no steps

} // namespace game
