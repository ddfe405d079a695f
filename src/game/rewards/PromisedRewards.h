// What the player has won and not taken yet. It is saved from the moment in which it is won, and offered again at the
// next start, or on coming back to the map, until it is taken. A time of income is worth what it was at that moment:
// the player gets what the window says, also when a boost ends while it is open.
#pragma once

#include <vector>

#include "foundation/Singleton.h"
#include "foundation/towns/SceneId.h"
#include "game/rewards/RewardInfoUtil.h"

namespace game
{

enum class WindowID : int;
extern const WindowID rewardWindow; // the common one

struct PromisedReward
{
    int Id = 0; // of the promise; not used again while the program runs
    std::vector<RewardModel> Rewards;
    game::RewardPlace RewardPlace{};
    SceneId Map{};                  // where it was won
    WindowID Window = rewardWindow; // where it is taken
    int Rank = 0;                   // on a leaderboard, if it is for that
    JSON_RECORD(PromisedReward, Id, Rewards, RewardPlace, Map, Window, Rank)
};

class PromisedRewards : public Singleton<PromisedRewards>
{
public:
    PromisedRewards();

    // Shows it in a window, where the player takes it.
    void Promise(std::vector<RewardModel> rewards, RewardPlace place, WindowID window = rewardWindow, int rank = 0);
    // For whoever shows it in a way of their own, and lets the player take it there.
    PromisedReward Keep(std::vector<RewardModel> rewards, RewardPlace place, WindowID window = rewardWindow,
                        int rank = 0);

    const std::vector<PromisedReward>& All() const { return promises; }
    void Take(int id);                   // hands it over, once
    void Take(int id, std::size_t most); // the first of what is left of it
    void Multiply(int id, int times);    // what a window of its own offers, once; the common one then offers the result

    // When the player comes to a map, with no window open. Cash and coins wait on the map where they were won.
    void OfferAgain() const;
    // A new event begins: what was won on the former one's map stays, but for cash and coins, which end with it.
    void ForgetEventMoney();

private:
    void Save() const;

    std::vector<PromisedReward> promises;
    int lastId = promises.empty() ? 0 : promises.back().Id;
};

} // namespace game
