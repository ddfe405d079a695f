#include "game/building/CustomerLooks.h"

#include <algorithm>

#include "foundation/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"

namespace game
{

const std::string& CustomerLooks::Next(const IsNear& isNear)
{
    const auto& known = Managers().BiDataManager().UnlockCustomerIds();
    if (looks.size() != known.size())
        looks = known;
    const auto drawn = looks.begin() + RandomUtil::GetRandom((static_cast<int>(looks.size()) + 1) / 2);
    auto next = std::find_if_not(drawn, looks.end(), isNear);
    if (next == looks.end())
        next = std::find_if_not(looks.begin(), drawn, isNear);
    std::rotate(next, next + 1, looks.end());
    return looks.back();
}

} // namespace game
