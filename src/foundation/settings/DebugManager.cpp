/*
 * Keeps the debug switches in a list whose index is the number of the DebugName, which lookups and
 * changes rely on. The constructor takes the config's values, puts names and descriptions on them
 * by position, and then lets a saved list of the same length replace everything. A change writes
 * the whole list back.
 */
#include "foundation/settings/DebugManager.h"

#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game
{

namespace
{

// Of the switches, in their order.
constexpr const char* descriptions[] = {"Debug模式总开关", "是否为测试服务器", "是否跳过引导", "是否跳过开场动画"};

} // namespace

DebugManager::DebugManager()
{
    switches = ResourceUtil::GetConfig<std::vector<DebugConfigModel>>("Config/DebugConfigList")
                   .value_or(std::vector<DebugConfigModel>());
    // A short or missing config is filled up with switches that are off and a longer one is cut,
    // so that the lookup by index finds an entry for each name.
    switches.resize(std::size(descriptions));
    for (std::size_t i = 0; i < switches.size(); ++i)
        switches[i] = {descriptions[i], static_cast<DebugName>(i), switches[i].isDebug};

    auto saved = CommonDataHandle::Instance().DebugSaveModelListStr.GetJson<std::vector<DebugConfigModel>>();
    if (saved.size() == switches.size()) // another number comes from another version
        switches = std::move(saved);
}

void DebugManager::SetSwitch(DebugName name, bool on)
{
    switches[static_cast<std::size_t>(name)].isDebug = on;
    CommonDataHandle::Instance().DebugSaveModelListStr.SetJson(switches);
}

void DebugManager::ClearDebugData()
{
    for (auto& entry : switches)
        entry.isDebug = false;
    CommonDataHandle::Instance().DebugSaveModelListStr.SetJson(switches);
}

} // namespace game
