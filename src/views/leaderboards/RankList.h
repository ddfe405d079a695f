// A leaderboard: above, the player and whom he can overtake next; below, its first places in rows that are used again
// as it scrolls.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "engine/widgets/WrapList.h"
#include "foundation/CurrencyType.h"
#include "net/ServerRecords.h"
#include "views/common/SlidingBar.h"
#include "views/leaderboards/PlaceNumber.h"
#include "views/leaderboards/RankPrize.h"

namespace game
{

class RankList final : public engine::Component
{
public:
    // Each board has a name, by which the player's place at the last visit is known.
    void Show(const Leaderboard& shown, CurrencyType total, const std::string& name);

    // What a place earns; null for nothing. Without this there are no prizes.
    using PrizeOf = std::function<const RewardModel*(int rank)>;
    void ShowPrizes(PrizeOf prizes) { prizeOf = std::move(prizes); }

    void OnCreate() override { _GapBar->SetValue(0); } // from which it fills

private:
    const LeaderboardInfo* FindNeighbour() const;
    void ShowPlayer();
    void ShowPlace(const std::string& name) const;
    void ShowRow(engine::Node& row, int place) const;
    const RewardModel* PrizeAt(int rank) const { return prizeOf ? prizeOf(rank) : nullptr; }

    engine::Ref<engine::Sprite> _MyIcon, _NextIcon, _CurrencyIcon;
    engine::Ref<engine::Label> _MyName, _MyScore, _NextPlace, _GapLabel;
    engine::Ref<PlaceNumber> _MyPlace;
    engine::Ref<RankPrize> _MyPrize;
    engine::Ref<engine::Node> _NextObj, _Arrows;
    engine::Ref<SlidingBar> _GapBar;
    engine::Ref<engine::WrapList> _WrapContent;
    FIELDS(_MyIcon, _NextIcon, _CurrencyIcon, _MyPlace, _MyPrize, _MyName, _MyScore, _NextPlace, _GapLabel, _NextObj,
           _Arrows, _GapBar, _WrapContent)

    PrizeOf prizeOf;
    Leaderboard board;
    CurrencyType total = CurrencyType::Cash;
    std::vector<int> places; // what each row shows, from 0
    bool isBound = false;
};

} // namespace game
