/*
 * Shows a leaderboard in three steps: the player against a neighbour, his place, then the rows.
 * Show stores the board before anything else, since the helpers and the binder read it from the
 * member. The binder fills a row that moves to another place, and places remembers what each row
 * holds, so a later Show can put new data into them without scrolling.
 */
#include "views/leaderboards/RankList.h"

#include <numeric>

#include "engine/core/Templates.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/saves/CommonDataHandle.h"
#include "net/UserBasicInfo.h"
#include "ui/texts/LocalizationUtil.h"
#include "views/leaderboards/RankItem.h"

namespace game
{

namespace
{

COMPONENT(RankList)

BigNumber TotalOf(const LeaderboardInfo& row)
{
    return {row.Number, row.Unit};
}

} // namespace

void RankList::Show(const Leaderboard& shown, CurrencyType counted, const std::string& name)
{
    board = shown;
    // A change of currency starts the list at the top again; a refresh of the same one leaves the
    // player where he has scrolled.
    if (std::exchange(total, counted) != counted)
        _WrapContent->Host().GetInParents<engine::ScrollView>()->ResetPosition();
    ShowPlayer();
    ShowPlace(name);

    auto& rows = _WrapContent->Host();
    places.resize(static_cast<std::size_t>(rows.ChildCount()));
    // The list counts downwards from 0, so 50 rows span -49 to 0, and the binder turns the sign
    // round: -7 is index 7, the eighth place.
    _WrapContent->SetRange(1 - static_cast<int>(board.rows.size()), 0);
    if (!std::exchange(isBound, true))
    {
        std::iota(places.begin(), places.end(), 0);
        _WrapContent->SetBinder(
            [this](engine::Node& row, int which, int place)
            {
                places.at(static_cast<std::size_t>(which)) = -place;
                ShowRow(row, -place);
            });
    }
    for (int i = 0; i < rows.ChildCount(); ++i)
        ShowRow(rows.Child(i), places[static_cast<std::size_t>(i)]);
}

void RankList::ShowRow(engine::Node& row, int place) const
{
    const auto index = static_cast<std::size_t>(place);
    row.SetActive(index < board.rows.size());
    if (index >= board.rows.size())
        return;
    const auto& entry = board.rows[index];
    row.Get<RankItem>()->InitItem(entry, board, total, PrizeAt(entry.Rank));
}

// Whoever is just ahead of the player, or behind the first; beyond the list it is the last one of it.
const LeaderboardInfo* RankList::FindNeighbour() const
{
    const auto count = static_cast<int>(board.rows.size());
    // With 50 rows, a player at 80 is set against 50, one at 12 against 11, the first against 2.
    // Without a place of his own it is the last row. An empty board, or a first place with no
    // second, gives null.
    const int place = !board.mine ? count : board.mine->Rank == 1 ? 2 : std::min(board.mine->Rank - 1, count);
    return place >= 1 && place <= count ? &board.rows[static_cast<std::size_t>(place - 1)] : nullptr;
}

void RankList::ShowPlayer()
{
    const auto mine = board.mine.value_or(LeaderboardInfo());
    const auto own = TotalOf(mine);
    _MyName->SetText(UserBasicInfo::GetUserName());
    _MyIcon->SetSprite(UserBasicInfo::GetAvatarIcon());
    _CurrencyIcon->SetSprite(total == CurrencyType::Coin ? "coin" : "cash");
    _CurrencyIcon->Host().SetActive(board.mine.has_value());
    _MyScore->SetText(board.mine ? "x" + own.ToString() : "");
    _MyPrize->Show(PrizeAt(mine.Rank));

    const auto* neighbour = FindNeighbour();
    _NextObj->SetActive(neighbour != nullptr);
    _Arrows->SetActive(neighbour && mine.Rank != 1);
    _GapBar->Host().SetActive(neighbour || !board.mine); // who is alone has nobody ahead or behind
    if (!neighbour)
    {
        _GapBar->SetValue(0);
        return LocalizationUtil::SetLocalize(*_GapLabel, "RankView/Nobody");
    }
    const RankedPerson person(*neighbour, board);
    _NextIcon->SetSprite(person.icon);
    _NextPlace->SetText(std::to_string(neighbour->Rank));
    const auto other = TotalOf(*neighbour);
    const bool isFirst = mine.Rank == 1;
    // The bar is the share of the neighbour's total that the player has, 30 against 40 giving
    // 0.75; the first has nobody to reach and fills it.
    _GapBar->SetValue(isFirst ? 1 : static_cast<float>(own / other));
    LocalizationUtil::SetLabel(isFirst ? "Split/RankView/Ahead" : "Split/RankView/Missing", *_GapLabel,
                               (isFirst ? own - other : other - own).ToString(), person.name);
}

// It counts up from that of the last visit, when it has improved.
void RankList::ShowPlace(const std::string& name) const
{
    _MyPlace->Host().SetActive(board.mine.has_value());
    if (!board.mine)
        return;
    auto& saved = CommonDataHandle::Instance().RankInfo;
    auto places = saved.GetJson<Dictionary<std::string, int>>();
    // The new place is put in as the old one is read, so the next Show finds them equal. From 12
    // to 8 it climbs; the same or a worse place is shown at once.
    const int place = board.mine->Rank, last = std::exchange(places[name], place);
    if (last != place)
        saved.SetJson(places);
    constexpr float opening = 0.4f; // seconds, of the window
    if (last > place)
        _MyPlace->Climb(last, place, opening);
    else
        _MyPlace->Show(place);
}

} // namespace game
