// Switches for development. They start as "Config/DebugConfigList" has them and keep what was changed.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

NAMED_ENUM(DebugName, IsDebug, IsDevSever, IsJumpGuide, SkipOpeningAnim)

struct DebugConfigModel
{
    std::string description;
    DebugName debugName = DebugName::IsDebug;
    bool isDebug = false;
    JSON_RECORD(DebugConfigModel, description, debugName, isDebug)
};

class DebugManager : public Singleton<DebugManager>
{
public:
    DebugManager();

    bool IsDebug() const { return IsOn(DebugName::IsDebug); } // frame rate and debug window
    bool IsDevServer() const { return IsOn(DebugName::IsDevSever); }
    bool IsJumpDebug() const { return IsOn(DebugName::IsJumpGuide); } // no tutorials
    bool IsSkipOpeningAnim() const { return IsOn(DebugName::SkipOpeningAnim); }

    void SetSwitch(DebugName name, bool on);
    void ClearDebugData(); // all off

private:
    bool IsOn(DebugName name) const { return switches[static_cast<std::size_t>(name)].isDebug; }

    std::vector<DebugConfigModel> switches; // one a DebugName
};

} // namespace game
