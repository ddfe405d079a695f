// A place of a leaderboard: who has it, with how much, and in an event what it earns.
#pragma once

#include "engine/widgets/Sprite.h"
#include "foundation/CurrencyType.h"
#include "net/ServerRecords.h"
#include "views/leaderboards/RankPrize.h"

namespace game
{

// Who has a place. The player is shown as he has named himself, others as the server knows them.
struct RankedPerson
{
    RankedPerson(const LeaderboardInfo& row, const Leaderboard& board);

    bool isPlayer;
    std::string name, icon; // the sprite of his picture
};

class RankItem final : public engine::Component
{
public:
    void InitItem(const LeaderboardInfo& row, const Leaderboard& board, CurrencyType total,
                  const RewardModel* prize) const;

private:
    engine::Ref<engine::Node> _Plate, _OwnPlate;
    engine::Ref<engine::Sprite> _RankSpr, _BadgeSpr, _HeadIconSpr, _CurrencyIcon;
    engine::Ref<engine::Label> _RankLabel, _BadgeLabel, _UserNameLabel, _ScoreLabel;
    engine::Ref<RankPrize> _Prize;
    FIELDS(_Plate, _OwnPlate, _RankSpr, _BadgeSpr, _HeadIconSpr, _CurrencyIcon, _RankLabel, _BadgeLabel, _UserNameLabel,
           _ScoreLabel, _Prize)
};

} // namespace game
