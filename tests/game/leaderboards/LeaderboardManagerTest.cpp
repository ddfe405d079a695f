// The leaderboards of a map, as the game server inside the program keeps them.
#include "game/leaderboards/LeaderboardManager.h"

#include "game/money/CurrencyManager.h"
#include "game/StartedGame.h"

namespace game
{

namespace
{

using LeaderboardManagerTest = StartedGame;

TEST_F(LeaderboardManagerTest, ThePlayerStandsAmongTheOthers)
{
    SaveFloors(14);
    Start(morning);
    const auto& boards = Managers().LeaderboardManager();
    auto& accounts = Managers().CurrencyManager();
    accounts.CashChange(1e6, true);
    accounts.CoinsChange(1e6, true);
    boards.PostUserScore();
    Play(1);
    boards.RequestRank();
    Play(1);
    EXPECT_TRUE(boards.Board(CurrencyType::Cash).mine);
}

} // namespace

} // namespace game
