#include "views/rewards/RewardItem.h"

#include <fmt/format.h>

#include "config/CsvConfigManager.h"
#include "config/ShopRecords.h"
#include "engine/core/Templates.h"
#include "foundation/content/ResourceName.h"
#include "game/rewards/RewardInfoUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizationUtil.h"
#include "views/rewards/RewardTexts.h"

namespace game
{

namespace
{

COMPONENT(RewardItem)

constexpr float thingScale = 1.3f; // people and mascots fill the card by themselves

std::string AmountOf(const RewardModel& reward)
{
    const bool isMoney = reward.Type == RewardType::Currency && reward.Id != static_cast<int>(CurrencyType::Diamond);
    return isMoney ? "+" + RewardInfoUtil::GetNumber(reward).ToString() : fmt::format("x{}", reward.Num);
}

// A time skip says how many hours it is worth.
std::string NameOf(const RewardModel& reward)
{
    for (const auto& skip : CsvConfigManager::Instance().ShopSkipPropConfigList())
    {
        if (reward.Type == RewardType::Prop && skip.PropId == std::to_string(reward.Id))
            return skip.Name;
    }
    return RewardTexts::Of(reward.Type, reward.Id).name;
}

} // namespace

void RewardItem::Init(const RewardModel& reward) const
{
    _RewardNumLabel->SetText(AmountOf(reward));
    if (reward.Type == RewardType::Director)
        return ShowDirector(reward.Id);
    if (reward.Type == RewardType::Mascot && !reward.IsUniversalCard())
        return ShowMascot(reward.Id);
    ThemeUtil::SetRewardIconSprite(*_RewardIcon, reward).SetNativeSize();
    _RewardIcon->Host().SetScale(thingScale);
    LocalizationUtil::SetLocalize(*_RewardNameLabel, NameOf(reward));
}

void RewardItem::ShowDirector(int id) const
{
    const auto business = ThemedBusiness::OfDirector(id);
    ThemeUtil::SetDirectorSprite(*_RewardIcon, business, ResourceName::DirectorRewardAtlas).SetNativeSize();
    LocalizationUtil::SetDirectorNameLabel(*_RewardNameLabel, business);
    ThemeUtil::SetBIIcon(*_EffectFoodIcon, business).Host().SetActive(true);
    ThemeUtil::SetCountryIcon(*_CountryIcon, business.Theme).Host().SetActive(true);
}

void RewardItem::ShowMascot(int id) const
{
    ThemeUtil::SetThemeSprite(*_RewardIcon, {}, {}, ResourceName::MascotAtlas);
    _Mascot->Show(Collectible(std::to_string(id)));
    _RewardIcon->SetNativeSize();
}

} // namespace game
