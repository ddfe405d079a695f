// One kitchen as a player runs it by hand: buys the food on sale, merges pairs, and lives on what the foods on the
// board pay.
#pragma once

#include <vector>

#include "Table.h"

namespace tables
{

class Cook
{
public:
    Cook(const TableSet& all, int map);

    void Earn(double seconds) { coins += seconds * CoinsPerSecond(); }
    double CoinsPerSecond() const;
    // One move of the hand: a merge if there is a pair, a purchase otherwise.
    void Move(double now);

    double coins = 0;
    int Best() const { return best; }

private:
    struct Food
    {
        double coinsPerSecond;
        double price;
    };
    struct Board // while a food is the best
    {
        int places;
        int bought;
        double freeFoodAfter; // seconds
    };

    bool Merge();

    std::vector<Food> foods;
    std::vector<Board> boards;
    std::vector<int> own{1};
    int best = 1;
    double lastFree = 0;
};

} // namespace tables
