/*
 * Reports the player's totals for one map and fetches its rank lists, both only while the Rank
 * feature is open. The reply passes through the callback of RequestRank to Store and is then
 * announced.
 */
#include "game/leaderboards/LeaderboardManager.h"

#include "game/features/Features.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "net/Client.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

void LeaderboardManager::PostUserScore() const
{
    const auto& accounts = Managers().CurrencyManager();
    if (Features::Instance().IsOpen(Feature::Rank))
        Client::PostScore(accounts.TotalCash(), accounts.TotalCoin(), map);
}

void LeaderboardManager::RequestRank() const
{
    constexpr int rows = 50;
    // The callback runs when the reply comes, so it holds a copy of the map's id instead of this
    // object and looks the manager up again.
    const auto store = [map = map](const std::optional<NetworkUserLeaderboard>& reply)
    {
        // Without a reply the boards stay as they were and nobody is told.
        if (!reply)
            return;
        Managers().LeaderboardManager(map).Store(*reply);
        MessageManager::Instance().SendMessage(MessageName::LeaderboardRefresh);
    };
    if (Features::Instance().IsOpen(Feature::Rank))
        Client::RequestRank(map, rows, store);
}

void LeaderboardManager::Store(const NetworkUserLeaderboard& reply)
{
    // A reply without a cash list leaves the cash board empty, and the coin board is then not
    // touched either.
    cash = {};
    if (!reply.score_rank_list)
        return;
    cash = {*reply.score_rank_list, reply.my_score_rank};
    if (reply.coin_rank_list)
        coins = {*reply.coin_rank_list, reply.my_coin_rank};
}

} // namespace game
