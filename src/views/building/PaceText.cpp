#include "views/building/PaceText.h"

#include "game/economy/BusinessDataManager.h"
#include "game/economy/ElevatorManager.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/LocalizeKeyConst.h"

namespace game
{

std::string PaceText(BusinessType floor, int level)
{
    auto& managers = SingletonManager::Instance();
    if (BusinessTypeUtil::IsElevator(floor))
        return fmt::format("{:.2f}", managers.ElevatorManager().GetElDataModel(level).OneFloorMoveSpeed());
    const double seconds = BusinessTypeUtil::IsHall(floor)
                               ? managers.HallManager().GetHallDataModel(level).CoolTime()
                               : managers.BiDataManager().GetBiDataInfo(static_cast<int>(floor), level).PayTime;
    return LocalizationUtil::GetLocalValue(LocalizeKeyConst::SECOND, fmt::format("{:.2f}", seconds));
}

} // namespace game
