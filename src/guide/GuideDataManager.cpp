/*
 * Reads and writes the progress of the tutorials in the common save. The finished groups are one
 * map, loaded once, held here and written as a whole, while the steps of each group have a record
 * of their own that is read and written directly.
 */
#include "guide/GuideDataManager.h"

#include "foundation/saves/CommonDataHandle.h"

namespace game
{

namespace
{

std::string FinishKey(GuideGroup group)
{
    // The name of the group is part of the key, so a renamed group would no longer find its old
    // entry.
    return fmt::format("TargetGuideBaseIsFinish{}", engine::NameOf(group));
}

std::string StepsKey(GuideGroup group)
{
    return fmt::format("TargetGuideBaseStates{}", engine::NameOf(group));
}

} // namespace

GuideDataManager::GuideDataManager()
    : finished(CommonDataHandle::Instance().GuideFinishGroupStr.GetJson<Dictionary<std::string, bool>>())
{
}

bool GuideDataManager::CurGroupIsFinished(GuideGroup group) const
{
    const auto found = finished.find(FinishKey(group));
    // A group without an entry counts as not finished.
    return found != finished.end() && found->second;
}

void GuideDataManager::SaveGroupFinished(GuideGroup group)
{
    finished[FinishKey(group)] = true;
    CommonDataHandle::Instance().GuideFinishGroupStr.SetJson(finished);
}

GuideStates GuideDataManager::GetGroupStepsState(GuideGroup group) const
{
    return CommonDataHandle::Instance().GetGuideBase<GuideStates>(StepsKey(group));
}

void GuideDataManager::SaveGroupStepsState(GuideGroup group, const GuideStates& states) const
{
    CommonDataHandle::Instance().SaveGuideBase(StepsKey(group), ToJsonText(states));
}

} // namespace game
