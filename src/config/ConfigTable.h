// Tables as collections of records, each declared in one line:
//
//     CommonTable<std::vector<SpinConfigModel>> FreeSpinConfigModelList{"Common/Spin_data"};
//     MapTable<Dictionary<std::string, RewardInfoModel>> TaskRewardInfoDic{"New_Theme_Task_Reward"};
//
// How they are read is compiled once, where they are declared (see ReadTable.h): who only asks them needs none of it.
#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "foundation/towns/SceneId.h"

namespace game
{

// Contents of any type, each read at its first use and kept, shared by all who ask. After a failure the next use tries
// again.
class KeptContents
{
protected:
    using Load = std::shared_ptr<const void> (*)(std::string_view place);

    KeptContents(std::string_view name, Load load) : name(name), load(load) {}

    const void* OfAllMaps() const;
    const void* OfMap(SceneId map) const; // without a map it is the one in play

private:
    std::string_view name;
    Load load;
    mutable std::map<SceneId, std::shared_ptr<const void>> contents;
};

// A table that is the same on every map.
template <class Content> class CommonTable : KeptContents
{
public:
    explicit CommonTable(std::string_view place);

    const Content& operator()() const { return *static_cast<const Content*>(OfAllMaps()); }
};

// A table that each map has its own of.
template <class Content> class MapTable : KeptContents
{
public:
    explicit MapTable(std::string_view name);

    const Content& operator()(SceneId map = {}) const { return *static_cast<const Content*>(OfMap(map)); }
};

} // namespace game
