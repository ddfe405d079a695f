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

bool IsMissing(WindowID window)
{
    if (engine::Templates::Instance().Exists(ResourceUtil::GetPrefab(engine::NameOf(window), true)))
        return false;
    ToastUtil::ShowToastView(ToastConst::FUNCTION_UNOPEN);
    return true;
}

} // namespace game::FeatureUtil
