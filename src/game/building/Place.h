// A business, the hall or the elevator of a map: its level, what the next levels cost, and the way to the next
// milestone.
//
//     auto& place = Managers().Place(BusinessType::Hall);
//     if (const auto step = place.NextStep())
//         place.LevelUp(*step);
//
// A level above the table, saved while another table was in use, counts as the last.
#pragma once

#include <optional>

#include "config/BuildingRecords.h"
#include "foundation/towns/BusinessType.h"
#include "game/building/PlusLevelManager.h"

namespace game
{

enum class GuideTrigger : int;
enum class MessageName : int;

// The levels that a player buys at once. It is computed for the present level: whoever shows it asks again after each
// change, and hands it back to have it done.
struct LevelUpModel
{
    int PlusLevel = 0;
    BigNumber CostNumber; // cash
    bool ToMilestone = false;

    bool CurrencyEnough() const; // now
};

// The way from the milestone behind a level to the next one.
struct MilestoneModel
{
    int MinLevel = 1;
    int MaxLevel = 0;
    bool CanDecorate = false; // the place gets a new decoration there

    float Share(int level) const
    {
        return static_cast<float>(level - MinLevel) / static_cast<float>(MaxLevel - MinLevel);
    }
};

// For the window that shows a new decoration.
struct DecorationViewData
{
    game::BusinessType BusinessType;
    int DecorationLevel;
};

class Place
{
public:
    virtual ~Place() = default;

    BusinessType Type() const { return type; }
    virtual int Level() const = 0; // 0: closed
    bool IsOpen() const { return Level() > 0; }
    bool ReachHighestLevel() const { return Level() >= Top(); }

    int Capacity() const { return IsOpen() ? Capacity(Level()) : 0; } // most customers there
    int Capacity(int level) const { return At(level).Capacity; }
    int DecorationLevel() const { return At(Level()).DecorationLevel; }
    int CustomersPerFigure() const; // how many a figure stands for there

    // What it does at a level, with everything that helps now. Its pace gets better with its decorations: the seconds
    // that a guest takes to pay at a business, those between two groups who enter the hall, and the floors that the
    // elevator passes in a second without a turbo. Its worth does with each level: the price of a meal, the guests who
    // enter the hall together, and those who board the elevator in a second.
    virtual double Pace(int level) const = 0;
    virtual BigNumber Worth(int level) const = 0;

    // None behind the last milestone, and none while the place is closed.
    std::optional<MilestoneModel> NextMilestone() const;
    int MilestonesReached() const { return MilestonesUpTo(Level()); }
    int MilestoneCount() const { return MilestonesUpTo(Top()); }
    float RatingScore() const; // percent of the milestones

    // The next levels that can be bought at once, up to a milestone at most; none at the top, and while the place is
    // closed. By default as many as the player has chosen.
    std::optional<LevelUpModel> NextStep() const;
    std::optional<LevelUpModel> NextStep(PlusLevelState size) const;

    // Announced with the place, the number of levels, and whether they end at a milestone. The step comes by value: the
    // payment is announced at once, and who hears of it may ask for a new one.
    void LevelUp(LevelUpModel step);

protected:
    Place(BusinessType type, MessageName levelUp, GuideTrigger trigger) : type(type), levelUp(levelUp), trigger(trigger)
    {
    }

    virtual int Top() const = 0;
    virtual const PlaceLevel& At(int level) const = 0;
    virtual void SetLevel(int level) = 0; // and saves it

private:
    int MilestonesUpTo(int level) const;

    const BusinessType type;
    const MessageName levelUp;
    const GuideTrigger trigger;
};

} // namespace game
