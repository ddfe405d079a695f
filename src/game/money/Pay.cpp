/*
 * Takes diamonds from the player and books what they went to. A purpose is looked up in one table,
 * which gives the place, the sum and the event name that go with it. Pay checks the balance, takes
 * the diamonds through the currency manager and then lets CountPaid do the part that belongs to
 * the purpose.
 */
#include "game/money/Pay.h"

#include <algorithm>
#include <optional>
#include <string_view>

#include <fmt/format.h>

#include "game/money/CurrencyManager.h"
#include "game/money/DiamondSumManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"

namespace game
{

namespace
{

struct Row
{
    Purpose purpose;
    DiamondPlace place;
    // Empty for LimitOffer and Spin, whose diamonds are counted in the total alone.
    std::optional<UseDiamondSum> sum; // besides that of all purposes
    std::string_view name{};          // in the statistics, with the amount behind it; none: its place says it all
};

// Each purpose needs a row, because both lookups dereference what they find without testing for
// the end. Rows may share a place or a sum: both random boxes add to RandomBox_Sum and differ in
// their event names.
constexpr Row table[] = {
    {Purpose::IncomeProp, DiamondPlace::IncomeProp, UseDiamondSum::IncomeProp_Sum, "IncomeProp"},
    {Purpose::SkipProp, DiamondPlace::SkipProp, UseDiamondSum::SkipProp_Sum, "SkipProp"},
    {Purpose::DirectorBox, DiamondPlace::ShopBox, UseDiamondSum::ShopCharacterBox_Sum, "ShopCharacterBox"},
    {Purpose::BusinessBox, DiamondPlace::ShopBox, UseDiamondSum::ShopRecipesBox_Sum, "ShopRecipesBox"},
    {Purpose::LimitOffer, DiamondPlace::LimitOffer, {}, "LimitOffer"},
    {Purpose::SpeedUp, DiamondPlace::SpeedUp, UseDiamondSum::Speedup_Sum, "SpeedUp"},
    {Purpose::RandomBoxCash, DiamondPlace::RandomBox, UseDiamondSum::RandomBox_Sum, "RandomBoxCash"},
    {Purpose::RandomBoxCoins, DiamondPlace::RandomBox, UseDiamondSum::RandomBox_Sum, "RandomBoxCoins"},
    {Purpose::Spin, DiamondPlace::Spin, {}},
    {Purpose::Offline, DiamondPlace::Offline, UseDiamondSum::Offline_Sum},
    {Purpose::HallDirector, DiamondPlace::UpgradeManager, UseDiamondSum::UpgradeLobbyManager_Sum,
     "UpgradeLobbyManager"},
    {Purpose::ElevatorDirector, DiamondPlace::UpgradeManager, UseDiamondSum::UpgradeElevatorManager_Sum,
     "UpgradeElevatorManager"},
    {Purpose::BusinessDirector, DiamondPlace::UpgradeManager, UseDiamondSum::UpgradeBusinessManager_Sum,
     "UpgradeBusinessManager"},
    {Purpose::MissingDirectorCards, DiamondPlace::BuyMissingManager, UseDiamondSum::BuyMissing_Sum,
     "BuyMissingManager"},
    {Purpose::AutoMerge, DiamondPlace::AutoMerge, UseDiamondSum::AutoMerge_Sum, "AutoMerge"},
    {Purpose::AutoBuy, DiamondPlace::AutoBuy, UseDiamondSum::AutoBuy_Sum, "AutoBuy"},
};

} // namespace

// With 100 diamonds, paying 30 for SpeedUp leaves 70, adds 30 to Use_Total and to Speedup_Sum and
// logs "SpeedUp_30". With 20 it returns false before anything changes.
bool Pay(Purpose purpose, int diamonds)
{
    auto& accounts = Managers().CurrencyManager();
    if (!accounts.DiamondEnough(diamonds))
        return false;
    accounts.DiamondChange(diamonds, false, std::ranges::find(table, purpose, &Row::purpose)->place);
    CountPaid(purpose, diamonds);
    return true;
}

// Leaves the balance and Use_Total alone, so a part of a payment can be counted here without being
// taken twice. For Spin, which has neither sum nor name, it does nothing.
void CountPaid(Purpose purpose, int diamonds)
{
    const auto& row = *std::ranges::find(table, purpose, &Row::purpose);
    if (row.sum)
        DiamondSumManager::Instance().AddMinusDiamondNum(*row.sum, diamonds);
    // Offline has a sum but no name, so it is counted without this event.
    if (!row.name.empty())
        EventLogger::Instance().LogMainEvent("use_diamond_for", fmt::format("{}_{}", row.name, diamonds));
}

} // namespace game
