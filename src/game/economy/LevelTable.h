// The levels of a business, the hall or the elevator: what they have in common, whatever else their rows say.
//
// Row n describes level n, and its price leads there from the level below. A level above the table, saved while
// another table was in use, counts as the last.
#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "game/economy/LevelUpModel.h"
#include "game/economy/PlusLevelManager.h"

namespace game
{

// How many customers a walking figure stands for at a place of this level.
int CustomersPerFigure(int level);

// What follows each level-up: it counts for the tasks, and a milestone may bring a new decoration (0: none).
void CelebrateLevelUp(BusinessType place, int plusLevel, bool isMilestone, int newDecoration);

template <class Row> class LevelTable
{
public:
    explicit LevelTable(std::vector<Row> levels) : rows(std::move(levels))
    {
        for (int level = 1; level <= Top(); ++level)
        {
            if (At(level).IsMileStone)
                milestones.push_back(level);
        }
    }

    int Top() const { return static_cast<int>(rows.size()); }
    const Row& At(int level) const
    {
        return rows.at(static_cast<std::size_t>(std::max(std::min(level, Top()), 1) - 1));
    }

    bool IsMilestone(int level) const { return std::ranges::binary_search(milestones, level); }
    int MilestonesUpTo(int level) const
    {
        return static_cast<int>(std::ranges::upper_bound(milestones, level) - milestones.begin());
    }
    int MilestoneCount() const { return static_cast<int>(milestones.size()); }

    // Percent of the milestones.
    float RatingScore(int level) const
    {
        return milestones.empty()
                   ? 0
                   : 100 * static_cast<float>(MilestonesUpTo(level)) / static_cast<float>(MilestoneCount());
    }

    // None behind the last milestone.
    std::optional<MilestoneModel> Span(int level) const
    {
        const auto next = std::ranges::upper_bound(milestones, level);
        if (next == milestones.end())
            return {};
        const int former = next == milestones.begin() ? 1 : *(next - 1);
        return MilestoneModel{former, *next, At(former).DecorationLevel < At(*next).DecorationLevel};
    }

    // The next levels that can be bought at once, up to a milestone at most; none at the top.
    std::optional<LevelUpModel> Step(int level, PlusLevelState size) const
    {
        if (level >= Top())
            return {};
        const bool isMax = size == PlusLevelState::Max;
        const int most = isMax ? Top() : std::min(Top(), level + static_cast<int>(size));
        LevelUpModel step;
        while (level < most && !step.ToMilestone)
        {
            const auto& next = At(++level);
            const LevelUpModel longer{step.PlusLevel + 1, step.CostNumber + next.CostNumber, next.IsMileStone};
            // One level is always offered, at whatever price.
            if (isMax && step.PlusLevel > 0 && !longer.CurrencyEnough())
                break;
            step = longer;
        }
        return step;
    }

    void Celebrate(BusinessType place, int level, int plusLevel) const
    {
        const int decoration = At(level).DecorationLevel;
        const bool isNew = decoration > At(level - 1).DecorationLevel;
        CelebrateLevelUp(place, plusLevel, IsMilestone(level), isNew ? decoration : 0);
    }

private:
    std::vector<Row> rows;
    std::vector<int> milestones; // ascending
};

} // namespace game
