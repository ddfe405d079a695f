/*
 * Works out what can be bought next for a place and carries the purchase out. NextStep adds up
 * levels and their cost without changing anything, and LevelUp checks the cash again, raises the
 * level, pays and tells the others. The levels themselves come from the derived class through
 * Level, Top, At and SetLevel.
 */
#include "game/building/Place.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

bool LevelUpModel::CurrencyEnough() const
{
    return Managers().CurrencyManager().CurrencyEnough(CurrencyType::Cash, CostNumber);
}

int Place::CustomersPerFigure() const
{
    const auto& table = CsvConfigManager::Instance().RealCustomerNumDic();
    auto row = table.upper_bound(Level());
    // Stepping back from the first greater key gives the last row at or below the level: with rows
    // at 1 and 50, level 60 uses row 50. A level below the first row uses that row, and an empty
    // table gives 1.
    if (row != table.begin())
        --row;
    return row == table.end() ? 1 : std::max(row->second.CustomerNum, 1);
}

std::optional<MilestoneModel> Place::NextMilestone() const
{
    if (!IsOpen() || ReachHighestLevel())
        return {};
    // The search starts above the present level but the one below starts at it. With milestones at
    // 10 and 25, both level 10 and level 12 give the way from 10 to 25; without a milestone
    // behind, it begins at 1.
    int next = Level() + 1;
    while (next <= Top() && !At(next).IsMilestone)
        ++next;
    if (next > Top())
        return {};
    int former = Level();
    while (former > 1 && !At(former).IsMilestone)
        --former;
    return MilestoneModel{former, next, At(former).DecorationLevel < At(next).DecorationLevel};
}

int Place::MilestonesUpTo(int level) const
{
    int count = 0;
    // Starting no higher than the table keeps a level above it from counting the last row several
    // times, as At may clamp.
    for (int below = std::min(level, Top()); below > 0; --below)
        count += At(below).IsMilestone;
    return count;
}

float Place::RatingScore() const
{
    const int all = MilestoneCount();
    // A table without milestones gives 0 instead of a division by zero; 3 of 8 give 37.5.
    return all == 0 ? 0 : 100 * static_cast<float>(MilestonesReached()) / static_cast<float>(all);
}

std::optional<LevelUpModel> Place::NextStep() const
{
    return NextStep(Managers().PlusLevelManager().MainPlusLevelState());
}

std::optional<LevelUpModel> Place::NextStep(PlusLevelState size) const
{
    int level = Level();
    if (!IsOpen() || level >= Top())
        return {};
    const bool isMax = size == PlusLevelState::Max;
    // The other choices have their number of levels as their value, but Max has none that means a
    // count and goes by the top. From level 7 with Ten and a milestone at 10, the loop stops after
    // 3 levels.
    const int most = isMax ? Top() : std::min(Top(), level + static_cast<int>(size));
    LevelUpModel step;
    while (level < most && !step.ToMilestone)
    {
        const auto& next = At(++level);
        const LevelUpModel longer{step.PlusLevel + 1, step.CostNumber + next.CostNumber, next.IsMilestone};
        // One level is always offered, at whatever price.
        if (isMax && step.PlusLevel > 0 && !longer.CurrencyEnough())
            break;
        step = longer;
    }
    return step;
}

void Place::LevelUp(LevelUpModel step)
{
    if (!IsOpen() || ReachHighestLevel() || !step.CurrencyEnough())
        return;
    const int former = DecorationLevel();
    // The level rises before the payment is announced, so listeners who ask already find the new
    // one.
    SetLevel(Level() + step.PlusLevel);
    Managers().CurrencyManager().CashChange(step.CostNumber, false);

    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::PlayerDid, DailyTaskType::UpgradeBuildings, BigNumber(step.PlusLevel));
    if (DecorationLevel() > former) // before a lesson could begin over it
        WindowControlUtil::ShowWindow(WindowID::DecorationView, DecorationViewData{type, DecorationLevel()});
    messages.SendMessage(levelUp, type, step.PlusLevel, step.ToMilestone);
    GuideEventListener::Instance().SendTrigger(trigger);
}

} // namespace game
