/*
 * Loads three kitchen tables row by row, so that food n stands at index n - 1, and then plays on
 * them one move at a time. Each Move first takes a free food if one is due, then merges or buys.
 * `best` picks the row of the board, so a merge that raises it also changes the places, the food
 * on sale and the wait for free food.
 */
#include "Cook.h"

#include <algorithm>

#include <fmt/format.h>

#include "Text.h"

namespace tables
{

Cook::Cook(const TableSet& all, int map)
{
    const auto& foodTable = Find(all, fmt::format("{}/Food_Data", map));
    const auto& boardTable = Find(all, fmt::format("{}/kitchen_Data", map));
    const auto& freeTable = Find(all, fmt::format("{}/Kitchen_Drop_Food", map));
    coins = Find(all, fmt::format("{}/Theme_Parameter", map)).Number(1, "value");
    for (std::size_t row = 0; row < foodTable.rows.size(); ++row)
    {
        foods.push_back({.coinsPerSecond = foodTable.Amount(row, "price", "units1") / foodTable.Number(row, "time"),
                         .price = foodTable.Amount(row, "buy_price", "units2")});
        // A single "45" is both front and back and stays 45; "30|60" gives the mean, 45.
        const auto seconds = Split(freeTable.Text(row, "drop_food_time"), '|');
        boards.push_back({.places = boardTable.Whole(row, "container_id"),
                          .bought = boardTable.Whole(row, "buy_food_level"),
                          .freeFoodAfter = (std::stod(seconds.front()) + std::stod(seconds.back())) / 2});
    }
}

double Cook::CoinsPerSecond() const
{
    double sum = 0;
    for (const int food : own)
        sum += foods[static_cast<std::size_t>(food - 1)].coinsPerSecond;
    return sum;
}

void Cook::Move(double now)
{
    const auto& board = boards[static_cast<std::size_t>(best - 1)];
    if (now - lastFree >= board.freeFoodAfter)
    {
        own.push_back(board.bought);
        lastFree = now;
    }
    const double price = foods[static_cast<std::size_t>(board.bought - 1)].price;
    if (Merge() || coins < price || static_cast<int>(own.size()) >= board.places)
        return;
    coins -= price;
    own.push_back(board.bought);
}

bool Cook::Merge()
{
    std::ranges::sort(own);
    auto pair = std::ranges::adjacent_find(own);
    // The lowest pair comes first after sorting, so a pair of the last food here means that
    // nothing else can merge.
    if (pair == own.end() || *pair == static_cast<int>(foods.size()))
        return false;
    pair = own.erase(pair);
    best = std::max(best, ++*pair);
    for (int& food : own) // nothing on the board is worse than what the shop sells
        food = std::max(food, boards[static_cast<std::size_t>(best - 1)].bought);
    return true;
}

} // namespace tables
