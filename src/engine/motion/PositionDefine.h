// A path that is stored as content: its points in the local units of whoever walks along it. The file is a JSON object
// with the list "PosDefineModelList" of [x, y] pairs.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine
{

struct PositionDefine
{
    std::vector<Vec2> PosDefineModelList;

    // None when there is no such file, or when it can't be read (logged).
    static std::optional<PositionDefine> Load(std::string_view path);
};

} // namespace engine
