// A place of a leaderboard: who has it, with how much, and in an event what it earns.
#pragma once

#include "config/RewardModel.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/CurrencyType.h"
#include "net/ServerRecords.h"
#include "ui/Item.h"

namespace game
{

// Who has a place. The player is shown as he has named himself, others as the server knows them.
struct RankedPerson
{
    RankedPerson(const LeaderboardInfo& row, const Leaderboard& board);

    bool isPlayer;
    std::string name, icon; // the sprite of his picture
};

class RankItem final : public Item
{
public:
    void InitItem(const LeaderboardInfo& row, const Leaderboard& board, CurrencyType total,
                  const RewardModel* prize) const;

private:
    void OnItemInit() override;

    engine::Ref<engine::Node> _Plate, _OwnPlate, _RewardIcon;
    engine::Ref<engine::Sprite> _RankSpr, _BadgeSpr, _HeadIconSpr, _CurrencyIcon;
    engine::Ref<engine::Label> _RankLabel, _BadgeLabel, _UserNameLabel, _ScoreLabel, _RewardLabel;
    FIELDS(_Plate, _OwnPlate, _RewardIcon, _RankSpr, _BadgeSpr, _HeadIconSpr, _CurrencyIcon, _RankLabel, _BadgeLabel,
           _UserNameLabel, _ScoreLabel, _RewardLabel)
};

} // namespace game
