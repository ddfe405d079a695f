/*
 * Keeps the looks in order of last use and moves each one it hands out to the back.
 */
#include "game/building/CustomerLooks.h"

#include <algorithm>

#include "foundation/numbers/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"

namespace game
{

const std::string& CustomerLooks::Next(const Nearness& nearness)
{
    const auto& known = Managers().BiDataManager().UnlockCustomerIds();
    if (looks.size() != known.size())
        looks = known;
    const auto drawn = looks.begin() + RandomUtil::GetRandom((static_cast<int>(looks.size()) + 1) / 2);
    const auto later = std::ranges::min_element(drawn, looks.end(), {}, nearness);
    const auto earlier = std::ranges::min_element(looks.begin(), drawn, {}, nearness);
    // When drawn is the first look, the earlier range is empty and must not be read; otherwise an
    // earlier look wins only with a strictly lower nearness.
    const auto next = earlier != drawn && nearness(*earlier) < nearness(*later) ? earlier : later;
    std::rotate(next, next + 1, looks.end());
    return looks.back();
}

} // namespace game
