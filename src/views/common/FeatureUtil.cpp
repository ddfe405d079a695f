/*
 * Tells the player by a toast that something is locked or not open yet, and takes a window as
 * built when a template exists under its prefab name.
 */
#include "views/common/FeatureUtil.h"

#include "engine/core/Templates.h"
#include "foundation/ResourceUtil.h"
#include "ui/ToastUtil.h"

namespace game::FeatureUtil
{

void ShowLockedToast(const UnlockLevelModel& opening)
{
    ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, std::to_string(opening.BiId));
}

bool IsBuilt(WindowID window)
{
    return engine::Templates::Instance().Exists(ResourceUtil::GetPrefab(engine::NameOf(window), true));
}

bool IsMissing(WindowID window)
{
    if (!IsBuilt(window))
        ToastUtil::ShowToastView(ToastConst::FUNCTION_UNOPEN);
    return !IsBuilt(window);
}

} // namespace game::FeatureUtil
