/*
 * Fills one row of a leaderboard from its record and the board. RankedPerson first settles whether
 * the row is the player's, by comparing ranks, and picks name and picture by that; InitItem then
 * sets the widgets. Rows are used again for other places, so plates, medal, badge and number are
 * switched on or off explicitly instead of being left as they were.
 */
#include "views/leaderboards/RankItem.h"

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "net/UserBasicInfo.h"
#include "net/UserDisId.h"
#include "ui/look/AvatarUtil.h"

namespace game
{

COMPONENT(RankItem)

RankedPerson::RankedPerson(const LeaderboardInfo& row, const Leaderboard& board)
    : isPlayer(board.mine && row.Rank == board.mine->Rank),
      name(isPlayer               ? UserBasicInfo::GetUserName()
           : row.UserName.empty() ? GetUserDisId(row.UserId)
                                  : row.UserName),
      icon(isPlayer ? UserBasicInfo::GetAvatarIcon() : AvatarUtil::GetAvatarIcon(row.Avatar))
{
}

void RankItem::InitItem(const LeaderboardInfo& row, const Leaderboard& board, CurrencyType total,
                        const RewardModel* prize) const
{
    const RankedPerson person(row, board);
    _Plate->SetActive(!person.isPlayer);
    _OwnPlate->SetActive(person.isPlayer);
    _HeadIconSpr->SetSprite(person.icon);
    _UserNameLabel->SetText(person.name);
    _CurrencyIcon->SetSprite(total == CurrencyType::Coin ? "coin" : "cash");
    _ScoreLabel->SetText("x" + BigNumber(row.Number, row.Unit).ToString());

    // A medal, a badge for the player and for whom he can overtake next, or the plain number.
    const bool hasMedal = row.Rank <= 3;
    // With the player at 6, rows 1 to 3 get medals, 5 the badge for the next one, 6 his own, and
    // the rest plain numbers. If he is third or better, a medal takes the place of his badge.
    const bool hasBadge = !hasMedal && (person.isPlayer || (board.mine && row.Rank == board.mine->Rank - 1));
    _RankSpr->Host().SetActive(hasMedal);
    _BadgeSpr->Host().SetActive(hasBadge);
    _RankLabel->Host().SetActive(!hasMedal && !hasBadge);
    _RankSpr->SetSprite(fmt::format("rank_{}", row.Rank));
    _BadgeSpr->SetSprite(person.isPlayer ? "place" : "place-next");
    for (const auto& label : {_BadgeLabel, _RankLabel})
        label->SetText(std::to_string(row.Rank));
    _Prize->Show(prize);
}

} // namespace game
