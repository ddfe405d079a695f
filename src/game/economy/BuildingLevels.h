// What the hall and the elevator of a map have in common: one saved level, and the level-up that their floor offers.
#pragma once

#include "foundation/CustomPrefsController.h"
#include "game/economy/LevelTable.h"
#include "guide/GuideEventListener.h"
#include "ui/MessageName.h"

namespace game
{

template <class Row> class BuildingLevels
{
public:
    bool ReachHighestLevel() const { return level >= table.Top(); }
    bool ReachMaxMilestoneLevel() const { return !table.Span(level); }
    bool IsMilestoneLevel(int atLevel) const { return table.IsMilestone(atLevel); }
    int GetDecorationLevel(int atLevel = -1) const { return At(atLevel).DecorationLevel; }
    std::optional<MilestoneModel> GetMilestoneModel() const { return table.Span(level); }
    int CustomersPerFigure() const { return game::CustomersPerFigure(level); }
    float RatingScore() const { return table.RatingScore(level); } // 0 to 100

protected:
    struct Events
    {
        BusinessType place;
        GuideTrigger trigger;
        MessageName message;
    };

    BuildingLevels(std::vector<Row> rows, Slot<int>& saved, const Events& events);

    int Level() const { return level; }
    const Row& At(int atLevel) const { return table.At(atLevel == -1 ? level : atLevel); }
    std::optional<LevelUpModel> Step(PlusLevelState size) const { return table.Step(level, size); }
    const std::optional<LevelUpModel>& MainStep() const { return mainStep; }
    void UpdateMainStep();

    // The step comes by value: the payment is announced at once, and who hears of it may ask for a new one.
    void LevelUp(LevelUpModel step);
    void LevelUpMain()
    {
        if (mainStep)
            LevelUp(*mainStep);
    }

private:
    const LevelTable<Row> table;
    Slot<int>& saved;
    const Events events;
    int level;
    std::optional<LevelUpModel> mainStep;
};

} // namespace game
