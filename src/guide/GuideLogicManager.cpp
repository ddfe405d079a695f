/*
 * Runs one part of a named logic; a part left empty is passed over, since calling it would throw.
 */
#include "guide/GuideLogicManager.h"

namespace game
{

void GuideLogicManager::Run(const std::string& name, std::function<void()> GuideLogic::* part) const
{
    const auto found = logics.find(name);
    if (found != logics.end() && found->second.*part)
        (found->second.*part)();
}

} // namespace game
