// Draws often, and compares how often each row of a table came with its weight.
#pragma once

#include <map>
#include <numeric>
#include <vector>

#include <gtest/gtest.h>

namespace game
{

inline void ExpectShares(const std::vector<int>& weights, auto draw)
{
    constexpr int draws = 1'000'000;
    std::vector<int> drawn(weights.size());
    for (int i = 0; i < draws; ++i)
        ++drawn.at(draw());
    const double sum = std::accumulate(weights.begin(), weights.end(), 0);
    for (std::size_t row = 0; row < weights.size(); ++row)
        EXPECT_NEAR(drawn[row] / static_cast<double>(draws), weights[row] / sum, 0.002) << "row " << row + 1;
}

} // namespace game
