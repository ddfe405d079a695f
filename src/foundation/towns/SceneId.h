// The maps. Each is a town: a building with an economy, a scene and a folder of tables of its own. The numbers name the
// folders, the names stand in saves.
#pragma once

#include <algorithm>
#include <ranges>
#include <string_view>

#include "engine/core/Enum.h"
#include "foundation/towns/BusinessType.h"

namespace game
{

NAMED_ENUM(SceneId, Main = 1, Scene2, Scene3, Scene4, Event1 = 101, Event2, Event3)

enum class TownKind
{
    Unknown,
    Home,
    Country,
    Festival // stands for some days and has no kitchen
};

struct Town
{
    SceneId Id;
    SceneId Look; // whose drawings and dishes it has
    TownKind Kind = TownKind::Unknown;
    int Floors = 0;
    std::string_view CelebrationClip = "1";
    // Of a country: the setting that names the business which opens it, in which town that is, and what is saved once
    // the player has come.
    std::string_view Opening{};
    SceneId OpenedIn{};
    std::string_view Entered{};

    constexpr int Number() const { return static_cast<int>(Id); }
    constexpr bool IsFestival() const { return Kind == TownKind::Festival; }
};

// What all rules know of them. A new town has its row here.
inline constexpr Town towns[] = {
    {SceneId::Main, SceneId::Main, TownKind::Home, 30, "1"},
    {SceneId::Scene2, SceneId::Scene2, TownKind::Country, 20, "6", "unlock_map_japan", SceneId::Main,
     "EnteredJapanMap"},
    {SceneId::Scene3, SceneId::Scene3, TownKind::Country, 20, "5", "unlock_map_tailand", SceneId::Scene2,
     "EnteredTailandMap"},
    {SceneId::Scene4, SceneId::Scene4, TownKind::Country, 20, "7", "unlock_map_chinese", SceneId::Scene3,
     "EnteredChineseMap"},
    {SceneId::Event1, SceneId::Main, TownKind::Festival, 10},
    {SceneId::Event2, SceneId::Scene2, TownKind::Festival, 10},
    {SceneId::Event3, SceneId::Scene3, TownKind::Festival, 10},
};

constexpr Town TownOf(SceneId map)
{
    for (const auto& town : towns)
    {
        if (town.Id == map)
            return town;
    }
    return {map, map};
}

// BusinessType names each floor.
static_assert(std::ranges::max(towns, {}, &Town::Floors).Floors == static_cast<int>(highestFloor));

inline auto TownsOf(TownKind kind)
{
    return towns | std::views::filter([kind](const Town& town) { return town.Kind == kind; });
}

// Home and the countries.
inline auto LastingTowns()
{
    return towns | std::views::filter([](const Town& town) { return !town.IsFestival(); });
}

constexpr bool IsEventSceneId(SceneId map)
{
    return TownOf(map).IsFestival();
}

} // namespace game
