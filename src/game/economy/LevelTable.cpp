/*
 * Does the parts of levelling that do not depend on the row type of a LevelTable: the price check
 * that Step asks for, the customers per walking figure, and the news of a level-up, which
 * Celebrate passes on with the new decoration already worked out.
 */
#include "game/economy/LevelTable.h"

#include "config/CsvConfigManager.h"
#include "game/currency/CurrencyManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/state/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "ui/WindowControlUtil.h"

namespace game
{

bool LevelUpModel::CurrencyEnough() const
{
    return SingletonManager::Instance().CurrencyManager().CurrencyEnough(CurrencyType::Cash, CostNumber);
}

int CustomersPerFigure(int level)
{
    // The last row whose key is not above the level counts: with keys 1 and 10, level 9 takes row
    // 1. A level below the first key takes the first row, and an empty table gives 1.
    const auto& table = CsvConfigManager::Instance().RealCustomerNumDic();
    auto row = table.upper_bound(level);
    if (row != table.begin())
        --row;
    return row == table.end() ? 1 : std::max(row->second.CustomerNum, 1);
}

void CelebrateLevelUp(BusinessType place, int plusLevel, bool isMilestone, int newDecoration)
{
    DailyTaskManager::Instance().DoDailyTask(DailyTaskType::UpgradeBuildings, plusLevel);
    if (!isMilestone)
        return;
    SingletonManager::Instance().TaskManager().DoTask();
    if (newDecoration != 0)
        WindowControlUtil::ShowWindow(WindowID::DecorationView,
                                      std::make_shared<DecorationViewData>(place, newDecoration));
}

} // namespace game
