/*
 * Keeps the directors of one map: their saved cards and levels, what a level is worth, and the way
 * from cards to a level-up. The constructor joins the saved state with the config and indexes the
 * directors by business type; lookups by type go through that index. A level-up may start with too
 * few cards, because its price in diamonds includes the missing ones. AddCard and LevelUp both end
 * by turning the cards of a director at the top level into universal cards.
 */
#include "game/directors/DirectorController.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Log.h"
#include "foundation/SceneDataHandle.h"
#include "game/currency/CurrencyManager.h"
#include "game/currency/DiamondSumManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/directors/UniversalCardManager.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

// Books the diamonds twice: in the running sum for the purpose, and as an event whose value joins
// use and amount, such as "BuyMissingManager_30".
void ReportDiamonds(std::string_view use, UseDiamondSum purpose, int diamonds)
{
    DiamondSumManager::Instance().AddMinusDiamondNum(purpose, diamonds);
    EventLogger::Instance().LogMainEvent("use_diamond_for", fmt::format("{}_{}", use, diamonds));
}

void ReportLevelUp(BusinessType type, int diamonds)
{
    // Hall and elevator have sums of their own; every other type is counted as a business.
    if (type == BusinessType::Elevator)
        ReportDiamonds("UpgradeElevatorManager", UseDiamondSum::UpgradeElevatorManager_Sum, diamonds);
    else if (type == BusinessType::Hall)
        ReportDiamonds("UpgradeLobbyManager", UseDiamondSum::UpgradeLobbyManager_Sum, diamonds);
    else
        ReportDiamonds("UpgradeBusinessManager", UseDiamondSum::UpgradeBusinessManager_Sum, diamonds);
}

void ReportMissingCards(int diamonds)
{
    EventLogger::Instance().LogEventTotal("use_diamond_for", engine::NameOf(DiamondPlace::BuyMissingManager),
                                          std::to_string(diamonds));
    ReportDiamonds("BuyMissingManager", UseDiamondSum::BuyMissing_Sum, diamonds);
}

} // namespace

DirectorController::DirectorController(SceneId theme)
    : theme(theme),
      cardPrice(CsvConfigManager::Instance().CommonConfig().DirectorCardPrice),
      directors(SingletonManager::Instance().SceneDataHandle(theme).BiDirectorSaveStr,
                CsvConfigManager::Instance().DirectorInfoConfigDic(theme),
                CsvConfigManager::Instance().DirectorDataConfigDic(theme))
{
    // A new save is written even if the loop below unlocks nobody.
    bool hasChanged = directors.IsNew();
    int place = 0;
    for (auto& director : directors)
    {
        const auto type = director.Info.EffectBiType;
        // Places count from 1, so that 0 is left to mean a type without a director.
        places.Set(static_cast<int>(type), ++place);
        // Hall and elevator have their directors from the start.
        if (!BusinessTypeUtil::IsBuildingType(type) || director.Saved.IsUnlock)
            continue;
        director.Saved.Unlock();
        hasChanged = true;
    }
    if (hasChanged)
        directors.Save();
}

const DirectorController::Directors::Member& DirectorController::Of(BusinessType type) const
{
    // The third director in the list has place 3 and sits at index 2. A type without one gets the
    // Nobody entry, so callers need no null check.
    const int place = places[type];
    return place == 0 ? Directors::Nobody() : directors.begin()[place - 1];
}

int DirectorController::GetMissingCardNum(BusinessType type) const
{
    const auto& director = Of(type);
    // With 10 cards needed and 4 held, 6 are missing; with 12 held the result is 0, not -2.
    return std::max(director.NextLevel().CostCoNum - director.Saved.Num, 0);
}

bool DirectorController::CanRise(BusinessType type) const
{
    return IsUnlock(type) && !LevelReachMax(type);
}

int DirectorController::GetNextLevelPrice(BusinessType type) const
{
    return Of(type).NextLevel().CostDiamond + GetMissingCardPrice(type);
}

bool DirectorController::DiamondEnough(BusinessType type) const
{
    return CanRise(type) && SingletonManager::Instance().CurrencyManager().DiamondEnough(GetNextLevelPrice(type));
}

float DirectorController::GetEffectValue(BusinessType type, int level) const
{
    const auto& director = Of(type);
    // The effect is a bonus on top of 1, so 0.5 gives a factor of 1.5. A negative level stands for
    // the saved one.
    return 1 + director.Effect(level < 0 ? director.Saved.Level : level);
}

std::string DirectorController::GetDisplayEffectInfo(BusinessType type, int level) const
{
    // The g format drops trailing zeros: 1.5 is shown as "x1.5" and 2 as "x2".
    return fmt::format("x{:.7g}", GetEffectValue(type, level));
}

void DirectorController::AddCard(std::string_view id, int count)
{
    auto* director = directors.Find(id);
    if (!director)
    {
        engine::LogError("Map {} has no director '{}' for {} cards", static_cast<int>(theme), id, count);
        return;
    }
    const auto type = director->Info.EffectBiType;
    const auto& messages = MessageManager::Instance();
    // The cards that unlock a director also stay in the count towards the next level.
    director->Saved.Num += count;
    if (!director->Saved.IsUnlock)
    {
        director->Saved.Unlock();
        // Listed before the message goes out, so that a receiver who asks CanShowNewUnlock already
        // finds the type here.
        unlockNewDirectorList.push_back(type);
        messages.SendMessage(MessageName::UnlockNewDirector, type);
    }
    messages.SendMessage(MessageName::DirectorNumChange, type);
    messages.SendMessage(MessageName::AddDirectorNum);
    directors.Save();
    ExchangeSurplusCards(*director, true);
}

bool DirectorController::LevelUp(BusinessType type)
{
    if (!CanLevelUp(type))
        return false;
    auto& director = directors.begin()[places[type] - 1];
    // Price and missing cards are read first, because both depend on the card count and level that
    // change below.
    const int diamonds = GetNextLevelPrice(type);
    if (const int missing = GetMissingCardPrice(type); missing > 0)
        ReportMissingCards(missing);
    // The cost must be taken before the level rises, or it would be that of the level after. With
    // 10 needed and 4 held the count ends at 0, the other 6 being paid in diamonds.
    director.Saved.Num = std::max(director.Saved.Num - director.NextLevel().CostCoNum, 0);
    ++director.Saved.Level;
    directors.Save();
    // By now the new level is saved, so whatever the payment sets off finds it in place.
    SingletonManager::Instance().CurrencyManager().DiamondChange(diamonds, false, DiamondPlace::UpgradeManager);
    ReportLevelUp(type, diamonds);
    DailyTaskManager::Instance().DoDailyTask(DailyTaskType::UpgradeDirectorTimes, 1);
    MessageManager::Instance().SendMessage(MessageName::LevelUpDirector, type);
    MessageManager::Instance().SendMessage(MessageName::DirectorNumChange, type);
    // Does something only if this step reached the top level, where leftover cards have no further
    // use.
    ExchangeSurplusCards(director, true);
    return true;
}

void DirectorController::ExchangeAllSurplusCards()
{
    for (auto& director : directors)
        ExchangeSurplusCards(director, false);
}

void DirectorController::ExchangeSurplusCards(Directors::Member& director, bool showToast)
{
    // Below the top level the cards are still needed for rising, so they stay.
    if (!director.LevelReachMax() || director.Saved.Num <= 0)
        return;
    // Reads and clears the count in one step, so the same cards cannot be handed over twice: 7
    // held gives 7 here and leaves 0.
    const int cards = std::exchange(director.Saved.Num, 0);
    UniversalCardManager::Instance().ExchangeSingleCardToUniversal(director.Info.EffectBiType, theme, cards, showToast);
    directors.Save();
}

bool DirectorController::CanShowNewUnlock(BusinessType type) const
{
    using namespace WindowControlUtil;
    // The currency animation is the one pop-up that may be open at the same time; an open shop
    // holds the news back.
    return std::ranges::find(unlockNewDirectorList, type) != unlockNewDirectorList.end() &&
           (!HasPopUpWindow() || OnlyPopUpWindowID(WindowID::CurrencyAnimView)) && !HasShowWindow(WindowID::ShopView);
}

} // namespace game
