/*
 * Fills the window from one CutSceneViewData and passes that data on to the cut scene. The type
 * picks the icon and decides whether the text also names a gain. Whichever button is tapped,
 * OnClickClaim plays the sound, opens CutSceneView and closes this window.
 */
#include "views/rewards/CongratulationView.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SoundManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/text/SpriteProviderUtil.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<CongratulationView> congratulationView("CongratulationView");

constexpr std::string_view gainColor = "2E9549";

// Counts from 1 within each group: Skip_1 gives "clock_1", and the type two after Income_1 gives
// "income_3". This needs the types of a group to follow each other without gaps, the incomes
// before the skips.
std::string IconOf(CutSceneType type)
{
    const bool isSkip = type >= CutSceneType::Skip_1;
    const auto first = isSkip ? CutSceneType::Skip_1 : CutSceneType::Income_1;
    return fmt::format("{}_{}", isSkip ? "clock" : "income", static_cast<int>(type) - static_cast<int>(first) + 1);
}

// What it is and, for a jump over time, what it has brought.
std::string TextOf(const CutSceneViewData& data)
{
    using enum SpriteProviderEnum;
    if (data.CutSceneType < CutSceneType::Skip_1)
        return data.DisLabel;
    // An event shows its cash alone, without the coins.
    const auto cash = "+" + data.CashNumber.ToString();
    const auto money =
        SceneLevelManager::Instance().IsEvent()
            ? SpriteProviderUtil::GetSpriteLabel(cash_t, cash)
            : SpriteProviderUtil::GetSpriteLabel(cash_t, cash, coin_t, "+" + data.CoinsNumber.ToString());
    return fmt::format("{}\n[{}]{}", data.DisLabel, gainColor, money);
}

} // namespace

void CongratulationView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_ClaimBtn", _ClaimBtn)("_CloseBtn", _CloseBtn)("_MaskBtn", _MaskBtn);
    fields("_RewardIcon", _RewardIcon)("_NameLabel", _NameLabel);
}

void CongratulationView::OnShowWindow(BaseWindowContextData* context)
{
    const auto& data = DataAs<CutSceneViewData>(context);
    SoundManager::Instance().PlayAudioClip(AudioClipType::Reward_PopUp);
    // Each handler captures a copy of the data, so a later tap doesn't depend on the context
    // passed in here.
    for (const auto& button : {_ClaimBtn, _CloseBtn, _MaskBtn})
        engine::Button::Of(*button).SetClick([this, data](engine::Node&) { OnClickClaim(data); });
    _RewardIcon->SetSprite(IconOf(data.CutSceneType));
    LocalizationUtil::SetLabelValue(*_NameLabel, TextOf(data));
}

void CongratulationView::OnClickClaim(const CutSceneViewData& data) const
{
    SoundManager::Instance().PlayEarnRewardSound();
    WindowControlUtil::ShowWindow(WindowID::CutSceneView, std::make_shared<CutSceneViewData>(data));
    WindowControlUtil::CloseWindow(ID());
}

} // namespace game
