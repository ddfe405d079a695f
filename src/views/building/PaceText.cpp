#include "views/building/PaceText.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

namespace
{

std::string TwoDecimals(double number)
{
    return fmt::format("{:.2f}", number);
}

} // namespace

std::string PaceText(BusinessType place, int level)
{
    auto& managers = Managers();
    if (place == BusinessType::Elevator)
        return TwoDecimals(managers.ElevatorManager().OneFloorMoveSpeed(level));
    const double seconds = place == BusinessType::Hall
                               ? managers.HallManager().CoolTime(level)
                               : managers.BiDataManager().GetBiDataInfo(static_cast<int>(place), level).PayTime;
    return LocalizationUtil::GetLocalValue(LocalizeKeyConst::SECOND, TwoDecimals(seconds));
}

std::string WorthText(BusinessType place, int level)
{
    auto& managers = Managers();
    if (place == BusinessType::Elevator)
        return TwoDecimals(managers.ElevatorManager().LoadingSpeed(level));
    if (place == BusinessType::Hall)
        return std::to_string(managers.HallManager().PersonOnceEnterNum(level));
    return managers.BiDataManager().GetBiDataInfo(static_cast<int>(place), level).FoodPrice.ToString();
}

} // namespace game
