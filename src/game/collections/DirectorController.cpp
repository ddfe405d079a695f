/*
 * Finds the director of each floor on one map and decides what cards and diamonds do for them. The
 * constructor notes the place of each director in the collection, and lookups by floor go through
 * these numbers, so the collection must keep its order afterwards. Small methods that build on
 * each other, from the missing cards up to CanLevelUp, check and price a level; LevelUp then
 * spends, saves and sends messages. AddCard and LevelUp both end by handing surplus cards to
 * UniversalCardManager.
 */
#include "game/collections/DirectorController.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Log.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/collections/UniversalCardManager.h"
#include "game/money/CurrencyManager.h"
#include "game/money/Pay.h"
#include "game/SingletonManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

Purpose PurposeOf(BusinessType type)
{
    return type == BusinessType::Hall       ? Purpose::HallDirector
           : type == BusinessType::Elevator ? Purpose::ElevatorDirector
                                            : Purpose::BusinessDirector;
}

} // namespace

DirectorController::DirectorController(SceneId theme)
    : theme(theme),
      cardPrice(CsvConfigManager::Instance().CommonConfig().DirectorCardPrice),
      directors(SceneDataHandle::Of(theme).BiDirectorSaveStr, CsvConfigManager::Instance().DirectorInfoConfigDic(theme),
                CsvConfigManager::Instance().DirectorDataConfigDic(theme))
{
    bool hasChanged = false;
    // Counted from 1, because Of takes 0 for a floor without a director.
    int place = 0;
    for (auto& director : directors)
    {
        const auto type = director.Info.EffectBiType;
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

// The first director has place 1 and stands at index 0. A floor without a place gets Nobody(), so
// callers need no null check.
const DirectorController::Directors::Member& DirectorController::Of(BusinessType type) const
{
    const int place = places[type];
    return place == 0 ? Directors::Nobody() : directors.begin()[place - 1];
}

int DirectorController::GetReachALevelNum(int level) const
{
    return static_cast<int>(
        std::ranges::count_if(directors, [level](const auto& director) { return director.Saved.Level >= level; }));
}

// With 10 cards needed and 7 there, 3 are missing; with 12 there, the result is 0 and not -2,
// which would make the next level cheaper.
int DirectorController::GetMissingCardNum(BusinessType type) const
{
    const auto& director = Of(type);
    return std::max(director.NextLevel().CostCoNum - director.Saved.Num, 0);
}

// Diamonds can replace missing cards but not the first one: a locked director can't rise at any
// price.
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
    return CanRise(type) && Managers().CurrencyManager().DiamondEnough(GetNextLevelPrice(type));
}

// The effect in the table is added to 1, so 0.5 gives the factor 1.5. A negative level means the
// present one.
float DirectorController::GetEffectValue(BusinessType type, int level) const
{
    const auto& director = Of(type);
    return 1 + director.Effect(level < 0 ? director.Saved.Level : level);
}

std::string DirectorController::GetDisplayEffectInfo(BusinessType type, int level) const
{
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
    auto& messages = MessageManager::Instance();
    // The card that unlocks a director also counts towards the next level.
    director->Saved.Num += count;
    if (!director->Saved.IsUnlock)
    {
        director->Saved.Unlock();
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
    // Both prices depend on the cards and the level, so they are taken before either changes. With
    // 10 cards needed, 7 there, a card price of 5 and a level cost of 100, missing is 15, diamonds
    // are 115 and 7 cards go.
    const int diamonds = GetNextLevelPrice(type);
    const int missing = GetMissingCardPrice(type);
    const int cards = std::min(director.Saved.Num, director.NextLevel().CostCoNum);
    director.Saved.Num -= cards;
    ++director.Saved.Level;
    directors.Save();
    BehaviourEventHelper::UpgradeManager(director.Info.Id, director.Saved.Level - 1, director.Saved.Level, cards,
                                         diamonds);
    Pay(PurposeOf(type), diamonds); // there are enough
    // This is a part of the diamonds just paid, counted in diamonds and not in cards.
    if (missing > 0)
    {
        EventLogger::Instance().LogEventTotal("use_diamond_for", engine::NameOf(DiamondPlace::BuyMissingManager),
                                              std::to_string(missing));
        CountPaid(Purpose::MissingDirectorCards, missing);
    }
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::PlayerDid, DailyTaskType::UpgradeDirectorTimes, BigNumber(1));
    messages.SendMessage(MessageName::LevelUpDirector, type);
    messages.SendMessage(MessageName::DirectorNumChange, type);
    ExchangeSurplusCards(director, true);
    return true;
}

void DirectorController::ExchangeAllSurplusCards()
{
    for (auto& director : directors)
        ExchangeSurplusCards(director, false);
}

// Below the highest level the cards stay for the next one. The count is set to 0 before the
// universal cards are credited, so a second call finds nothing to exchange.
void DirectorController::ExchangeSurplusCards(Directors::Member& director, bool showToast)
{
    if (!director.LevelReachMax() || director.Saved.Num <= 0)
        return;
    const int cards = std::exchange(director.Saved.Num, 0);
    UniversalCardManager::Instance().ExchangeSingleCardToUniversal(director.Info.EffectBiType, theme, cards, showToast);
    directors.Save();
}

} // namespace game
