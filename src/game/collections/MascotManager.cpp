/*
 * Turns cards into mascots and levels, and keeps at most one mascot on a map. The map is stored in
 * the mascot's own save record, so finding the mascot of a map means searching the collection.
 * Cards enter through AddMascot, which unlocks and places a new mascot or, at the highest level,
 * makes universal cards of them; LevelUp does the same with what is left over at the top. Changes
 * are saved here and announced by messages.
 */
#include "game/collections/MascotManager.h"

#include <array>
#include <tuple>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/building/Effects.h"
#include "game/building/GameStateManager.h"
#include "game/collections/ExchangeToastContextData.h"
#include "game/rewards/RewardViewUtil.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Resolves the default SceneId before a search by map, since in a save record the same value means
// being on no map.
SceneId MapOrCurrent(SceneId map)
{
    return map == SceneId{} ? LiveGame::Instance().CurrentSceneId() : map;
}

// The price of an exchange, by rarity.
using Rates = std::array<int MascotExchangeConfig::*, 3>;
// The order follows MascotRarity, whose values start at 1: Normal is at index 0, Epic at index 2.
constexpr Rates toUniversal{&MascotExchangeConfig::NormalMaToUniversalNum, &MascotExchangeConfig::RareMaToUniversalNum,
                            &MascotExchangeConfig::EpicMaToUniversalNum};
constexpr Rates toSingle{&MascotExchangeConfig::ToNormalMascotNeed, &MascotExchangeConfig::ToRareMascotNeed,
                         &MascotExchangeConfig::ToEpicMascotNeed};

// A rarity of 2 reads the second rate. Outside 1 to 3 the rate is 0, and so is whatever is
// multiplied by it; a negative rarity becomes a huge size_t and fails the upper bound.
int Find(const Rates& rates, const MascotInfoModel& mascot)
{
    const auto rarity = static_cast<std::size_t>(mascot.Rarity);
    const auto& config = CsvConfigManager::Instance().CommonConfig().MascotExchangeConfig;
    return rarity >= 1 && rarity <= rates.size() ? config.*rates[rarity - 1] : 0;
}

} // namespace

MascotManager::MascotManager()
    : mascots(CommonDataHandle::Instance().MascotSaveStr, CsvConfigManager::Instance().MascotInfoConfigDic(),
              CsvConfigManager::Instance().MascotDataConfigDic())
{
}

bool MascotManager::CanLevelUp(std::string_view id) const
{
    const auto& mascot = mascots.Of(id);
    return mascot.Saved.IsUnlock && !mascot.LevelReachMax() && mascot.Saved.Num >= mascot.NextLevel().CostCoNum;
}

bool MascotManager::EquippedInCurrentScene(std::string_view id) const
{
    return GetMascotSaveModel(id).IsEquipped(LiveGame::Instance().CurrentSceneId());
}

std::string MascotManager::GetEffectString(std::string_view id, int level) const
{
    const auto& mascot = mascots.Of(id);
    const auto type = mascot.Info.EffectBiType;
    // A locked mascot has level 0 and is shown with the effect of level 1.
    const float effect = mascot.Effect(std::max(level < 0 ? mascot.Saved.Level : level, 1));
    if (BusinessTypeUtil::IsHall(type))
        return fmt::format("+{:.7g}", effect);
    if (!BusinessTypeUtil::IsElevator(type))
        return fmt::format("x{:.7g}", 1 + effect);
    // It is added to what the director does, and so brings less beside a better one.
    const float director =
        Effects::Instance().Factor(Effect::LoadingSpeed, MapOrCurrent(mascot.Saved.EquipScene), type);
    // An effect of 0.5 beside a factor of 2 is shown as "+25%".
    return fmt::format("+{:.0f}%", 100 * effect / director);
}

// Must be asked about a real map: the default SceneId would match the first mascot that is on no
// map.
const MascotManager::Mascots::Member* MascotManager::OnMap(SceneId map) const
{
    const auto found =
        std::ranges::find_if(mascots, [map](const auto& mascot) { return mascot.Saved.IsEquipped(map); });
    return found == mascots.end() ? nullptr : &*found;
}

float MascotManager::GetEffectValue(SceneId map, BusinessType type) const
{
    const bool isBuilding = BusinessTypeUtil::IsBuildingType(type);
    // Hall and elevator get an amount to add, so no help is 0; businesses get a factor, so no help
    // is 1. An effect of 0.5 gives a business 1.5.
    const float neutral = isBuilding ? 0 : 1;
    const auto* mascot = OnMap(MapOrCurrent(map));
    // One that helps businesses helps all of them, and its table names the first.
    if (!mascot || mascot->Info.EffectBiType != (isBuilding ? type : BusinessType::Bi_1))
        return neutral;
    return neutral + mascot->Effect(mascot->Saved.Level);
}

const MascotSaveModel* MascotManager::EquippedMascotModel(SceneId map) const
{
    const auto* mascot = OnMap(MapOrCurrent(map));
    return mascot ? &mascot->Saved : nullptr;
}

bool MascotManager::HasMascotNotEquipped() const
{
    return std::ranges::any_of(mascots,
                               [](const auto& mascot) { return mascot.Saved.IsUnlock && !mascot.Saved.IsEquipped(); });
}

// Counts mascots, not directors.
int MascotManager::GetUnlockedDirectorNum() const
{
    return static_cast<int>(std::ranges::count_if(mascots, [](const auto& mascot) { return mascot.Saved.IsUnlock; }));
}

std::vector<std::string> MascotManager::GetSortedMascotIds() const
{
    std::vector<std::tuple<bool, bool, int, std::string>> ranked;
    // The names bind by position and must follow the order of the fields in the collection's
    // member type.
    for (const auto& [info, levels, saved] : mascots)
        ranked.emplace_back(saved.IsUnlock, saved.IsEquipped(), info.Rarity, saved.Id);
    // Tuples compare field by field, so this puts owned mascots first, then equipped ones, then
    // those of higher rarity. Ids break ties as text, in descending order: "9" comes before "10".
    std::ranges::sort(ranked, std::greater());

    std::vector<std::string> ids;
    std::ranges::transform(ranked, std::back_inserter(ids), [](auto& entry) { return std::get<3>(entry); });
    return ids;
}

std::vector<std::string> MascotManager::GetCanUpgradeMascotIds() const
{
    std::vector<std::string> ids;
    for (const auto& mascot : mascots)
    {
        if (!mascot.LevelReachMax())
            ids.push_back(mascot.Saved.Id);
    }
    return ids;
}

bool MascotManager::ShowReddot(std::string_view equipped) const
{
    if (equipped.empty())
        return HasMascotNotEquipped();
    const auto effect = [](const auto& mascot) { return mascot.Effect(mascot.Saved.Level); };
    const auto& present = mascots.Of(equipped);
    // A better one must be owned, on no map and made for the same place. Each is measured at its
    // own level, and an equal effect isn't enough.
    return std::ranges::any_of(mascots,
                               [&](const auto& mascot)
                               {
                                   return mascot.Saved.IsUnlock && !mascot.Saved.IsEquipped() &&
                                          mascot.Info.EffectBiType == present.Info.EffectBiType &&
                                          effect(mascot) > effect(present);
                               });
}

void MascotManager::AddMascot(std::string_view id, int num)
{
    auto* mascot = mascots.Find(id);
    if (!mascot)
        return;
    mascot->Saved.Num += num;
    if (mascot->LevelReachMax())
    {
        ConvertMaxLevelCards(*mascot);
        return;
    }
    auto& messages = MessageManager::Instance();
    if (!mascot->Saved.IsUnlock)
    {
        mascot->Saved.Unlock();
        // Placed before the message, so whoever receives UnlockMascot finds the mascot already on
        // its map, if one was free.
        AutoEquip(*mascot);
        messages.SendMessage(MessageName::UnlockMascot, id);
    }
    messages.SendMessage(MessageName::MascotNumChange, id);
    messages.SendMessage(MessageName::AddMascot, id);
    mascots.Save();
}

// Takes the first unlocked map without a mascot. The return is needed, as going on would move the
// mascot to the next empty one; if none is found, it stays on no map.
void MascotManager::AutoEquip(Mascots::Member& mascot)
{
    for (const auto& town : LastingTowns())
    {
        if (!OnMap(town.Id) && GameStateManager::Instance().MapUnlock(town.Id))
            return Equip(mascot, town.Id);
    }
}

bool MascotManager::LevelUp(std::string_view id)
{
    if (!CanLevelUp(id))
        return false;
    auto* mascot = mascots.Find(id);
    // The cost is read before the level rises, so it is the one that CanLevelUp compared.
    mascot->Saved.Num -= mascot->NextLevel().CostCoNum;
    ++mascot->Saved.Level;
    mascots.Save();
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::MascotNumChange, id);
    messages.SendMessage(MessageName::LevelUpMascot, id);
    if (EquippedInCurrentScene(id))
        messages.SendMessage(MessageName::LevelUpCurrentEquippedMascot, mascot->Info.EffectBiType);
    if (mascot->LevelReachMax())
        ConvertMaxLevelCards(*mascot);
    return true;
}

void MascotManager::ConvertMaxLevelCards(Mascots::Member& mascot)
{
    // At a rate of 2, 5 cards become 10 universal ones. Without cards nothing is shown or saved.
    const int cards = std::exchange(mascot.Saved.Num, 0);
    if (cards <= 0)
        return;
    const auto& id = mascot.Saved.Id;
    const int universalCards = GetSingleToUniversalNum(id, cards);
    AddUniversalCard(universalCards);
    WindowControlUtil::ShowWindow(
        WindowID::ExchangeToastView,
        ExchangeToastContextData{.ExchangeNum = cards, .UniversalCardNum = universalCards, .MascotId = id});
    mascots.Save();
}

void MascotManager::EquipMascot(std::string_view id, SceneId map)
{
    if (IsUnlock(id))
        Equip(*mascots.Find(id), MapOrCurrent(map));
}

void MascotManager::Equip(Mascots::Member& mascot, SceneId map)
{
    // The map is cleared before the mascot is put on it; the other way round, the loop would
    // remove the mascot again. Since a mascot holds only one map, its former one becomes empty.
    for (auto& other : mascots)
    {
        if (other.Saved.IsEquipped(map))
            other.Saved.EquipScene = {};
    }
    mascot.Saved.EquipScene = map;
    mascots.Save();
    MessageManager::Instance().SendMessage(MessageName::MascotEquipStateChange);
}

void MascotManager::UnequipMascot(std::string_view id)
{
    auto* mascot = mascots.Find(id);
    if (!mascot || !mascot->Saved.IsEquipped())
        return;
    mascot->Saved.EquipScene = {};
    mascots.Save();
    MessageManager::Instance().SendMessage(MessageName::MascotEquipStateChange);
}

int MascotManager::UniversalMascotNum() const
{
    return CommonDataHandle::Instance().UniversalMascotNum.Get();
}

void MascotManager::AddUniversalCard(int num)
{
    CommonDataHandle::Instance().UniversalMascotNum.Set(UniversalMascotNum() + num);
    MessageManager::Instance().SendMessage(MessageName::UniversalMascotNumChange);
}

int MascotManager::GetSingleToUniversalNum(std::string_view id, int num) const
{
    return num * Find(toUniversal, GetMascotInfoModel(id));
}

// This direction has its own rates: at a need of 4, 3 cards cost 12 universal ones.
int MascotManager::GetUniversalToSingleNeed(std::string_view id, int num) const
{
    return num * Find(toSingle, GetMascotInfoModel(id));
}

void MascotManager::ExchangeUniversalCardToSingle(std::string_view id, int num)
{
    // A reward carries its id as a number, so the ids of mascots must be numeric text.
    const RewardModel card{
        .Type = RewardType::Mascot, .Id = ConvertUtils::Str2Int(id), .Num = static_cast<double>(num)};
    MinusUniversalCard(GetUniversalToSingleNeed(id, num));
    RewardViewUtil::ShowRewardView(card, RewardPlace::UniversalCard);
    EventLogger::Instance().LogMainEvent("wonder_exchange", "success_exchange");
}

} // namespace game
