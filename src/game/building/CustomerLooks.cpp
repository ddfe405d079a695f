#include "game/building/CustomerLooks.h"

#include <algorithm>

#include "foundation/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"

namespace game
{

const std::string& CustomerLooks::Next()
{
    const auto& known = Managers().BiDataManager().UnlockCustomerIds();
    if (looks.size() != known.size())
        looks = known;
    const auto next = looks.begin() + RandomUtil::GetRandom((static_cast<int>(looks.size()) + 1) / 2);
    std::rotate(next, next + 1, looks.end());
    return looks.back();
}

} // namespace game
