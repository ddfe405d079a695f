// Records of what players do, for whoever wants to know more of a moment than its event tells. Each has a picture of
// the whole game (who plays, since when, where, money, floors, food, the day's points) and fields of its own, which are
// empty until the one who makes it fills them.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/Json.h"

namespace game
{

NAMED_ENUM(BehaviourKind, Event, AppLaunch, Loading, UnlockBusiness, BusinessDecoration, HeDecoration, ShowHEInfo,
           ShowBiInfo, Task, UnlockFood, ShowPage, ShowManagerInfo, UpgradeManager, ShowDaily, GetDailyReward,
           ShowSpeedUp, GetSpeedUpReward, ShowOfflinePage, GetOfflineReward, GetManagerBox, ShowProfitBonus,
           GetProfitBonus, GetSkip, GetFreeDiamond, ShowRandomBoxPage, GetRandomBox, RankPage, PlusState, SettingPage,
           Guide, DailyTask, DailyActivity, WeeklyActivity)

// The first record of a player settles since when the others count.
Json MakeBehaviourRecord(BehaviourKind kind);

} // namespace game
