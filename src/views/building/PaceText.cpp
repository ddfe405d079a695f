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

// "1.25", but "2.5" instead of "2.50", and "350" instead of "350.42"
std::string Short(double number)
{
    if (number >= 100)
        return fmt::format("{:.0f}", number);
    const auto text = fmt::format("{:.2f}", number);
    const auto last = text.find_last_not_of('0');
    return text.substr(0, text[last] == '.' ? last : last + 1);
}

} // namespace

std::string PaceText(BusinessType place, int level)
{
    auto& managers = Managers();
    if (place == BusinessType::Elevator)
        return Short(managers.ElevatorManager().OneFloorMoveSpeed(level));
    const double seconds = place == BusinessType::Hall
                               ? managers.HallManager().CoolTime(level)
                               : managers.BiDataManager().GetBiDataInfo(static_cast<int>(place), level).PayTime;
    return LocalizationUtil::GetLocalValue(LocalizeKeyConst::SECOND, Short(seconds));
}

std::string WorthText(BusinessType place, int level)
{
    auto& managers = Managers();
    if (place == BusinessType::Elevator)
        return Short(managers.ElevatorManager().LoadingSpeed(level));
    if (place == BusinessType::Hall)
        return std::to_string(managers.HallManager().PersonOnceEnterNum(level));
    return managers.BiDataManager().GetBiDataInfo(static_cast<int>(place), level).FoodPrice.ToString();
}

} // namespace game
