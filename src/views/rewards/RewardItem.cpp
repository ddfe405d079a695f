/*
 * Fills a card from one reward. Init writes the amount first, then hands directors and single
 * mascots to methods of their own; whatever is left gets an icon, a name and, for time skips, the
 * hours. Amount and hours come from two helpers that work from the reward and, for the hours, the
 * shop's records.
 */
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
    // Currency other than diamonds is written with a plus; diamonds, cards and props get a count,
    // so 5 of them read x5.
    const bool isMoney = reward.Type == RewardType::Currency && reward.Id != static_cast<int>(CurrencyType::Diamond);
    return isMoney ? "+" + RewardInfoUtil::GetNumber(reward).ToString() : fmt::format("x{}", reward.Num);
}

// That a time skip is worth; 0 for anything else.
int HoursOf(const RewardModel& reward)
{
    for (const auto& skip : CsvConfigManager::Instance().ShopSkipPropConfigList())
    {
        // The config holds prop ids as text and times in seconds. Whole hours are kept: 7200 gives
        // 2, 5400 gives 1, and less than 3600 gives 0, the same as no skip.
        if (reward.Type == RewardType::Prop && skip.PropId == std::to_string(reward.Id))
            return skip.SkipTime / 3600;
    }
    return 0;
}

} // namespace

void RewardItem::Bind(engine::Fields& fields)
{
    fields("_RewardIcon", _RewardIcon)("_RewardNameLabel", _RewardNameLabel)("_RewardNumLabel", _RewardNumLabel);
    fields("_EffectFoodIcon", _EffectFoodIcon)("_CountryIcon", _CountryIcon)("_Mascot", _Mascot);
    fields.Optional("_ClockRow", _ClockRow);
}

void RewardItem::Init(const RewardModel& reward) const
{
    _RewardNumLabel->SetText(AmountOf(reward));
    // The two early returns come before the clock row is touched, so it keeps the state it had.
    if (reward.Type == RewardType::Director)
        return ShowDirector(reward.Id);
    if (reward.Type == RewardType::Mascot && !reward.IsUniversalCard())
        return ShowMascot(reward.Id);
    ThemeUtil::SetRewardIconSprite(*_RewardIcon, reward).SetNativeSize();
    _RewardIcon->Host().SetScale(thingScale);
    LocalizationUtil::SetLocalize(*_RewardNameLabel, RewardTexts::Of(reward.Type, reward.Id).name);
    const int hours = HoursOf(reward);
    _ClockRow->Host().SetActive(hours > 0);
    LocalizationUtil::SetLabel(*_ClockRow, std::to_string(hours));
}

void RewardItem::ShowDirector(int id) const
{
    const auto business = ThemedBusiness::OfDirector(id);
    ThemeUtil::SetDirectorSprite(*_RewardIcon, business, ResourceName::DirectorRewardAtlas).SetNativeSize();
    LocalizationUtil::SetDirectorNameLabel(*_RewardNameLabel, business);
    // The two small icons are switched on only here, and nothing in this class switches them off.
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
