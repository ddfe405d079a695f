// The kitchen of the map in play at work: its food earns, its helpers buy and merge, and free food falls onto the
// board, whether or not the kitchen is seen.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "ui/messages/MessageListener.h"

namespace game
{

class FoodDataManager;

class KitchenWork : public MessageListener
{
public:
    explicit KitchenWork(double now);

    // Each food pays at most once, and its next payout counts from now on: a long frame is not made up for. Food that
    // comes back from a guest takes the next free place, so neither free food nor the buyer does.
    void Pass(double now, bool isFoodComingBack = false);
    std::span<const int> Paid() const { return paid; } // the places whose food has paid in this frame

private:
    struct Merge
    {
        int position;
        double time;
    };

    void Pay();
    void Buy();
    void DropFood();
    void WaitForDrop();
    void PlanMerge(int position, float wait);
    void MergePlanned();
    void MergeAll();

    FoodDataManager& kitchen;
    double now;
    std::vector<double> payStarts; // by place
    std::vector<int> paid;
    double lastBuy;
    double dropTime = 0;
    std::vector<Merge> merges;      // that the helper is about to make
    std::optional<double> nextLook; // of that helper at the whole board
};

} // namespace game
