#pragma once

#include "engine/core/Enum.h"

namespace game
{

// Where a reward comes from. The names are those of the statistics; the numbers stand in saves: a new one comes last.
NAMED_ENUM(RewardPlace, Indival, TaskReward, Guide, SeasonReward, DailyBonus, ShopFreeDiamond, RandomBoxDiamond,
           RankReward, RateUsReward, WeeklyBoxReward, DailyBoxReward, UniversalCard, Order, LimitOffer, GoldSpin,
           FreeSpin, MemberShip, KitchenTask)

} // namespace game
