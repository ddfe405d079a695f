// Celebrates a prop of the shop that has just taken effect: a boost of the income, or a jump over time with what it has
// brought. It is opened with the data of the cut scene into which each of its buttons leads.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/SingletonManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/SpriteProviderUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

std::string IconOf(CutSceneType type)
{
    const bool isSkip = type >= CutSceneType::Skip_1;
    const auto first = isSkip ? CutSceneType::Skip_1 : CutSceneType::Income_1;
    return fmt::format("{}_{}", isSkip ? "clock" : "income", static_cast<int>(type) - static_cast<int>(first) + 1);
}

// What a jump over time has brought.
std::string GainOf(const CutSceneViewData& data)
{
    using enum SpriteProviderEnum;
    const auto cash = "+" + data.CashNumber.ToString();
    return Managers().HasKitchen()
               ? SpriteProviderUtil::GetSpriteLabel(cash_t, cash, coin_t, "+" + data.CoinsNumber.ToString())
               : SpriteProviderUtil::GetSpriteLabel(cash_t, cash);
}

class CongratulationView final : public WindowBase
{
    engine::Ref<engine::Node> _ClaimBtn;
    engine::Ref<engine::Sprite> _RewardIcon;
    engine::Ref<engine::Label> _NameLabel, _GainLabel;
    FIELDS(_ClaimBtn, _RewardIcon, _NameLabel, _GainLabel)

    void OnShowWindow() override
    {
        const auto& data = DataAs<CutSceneViewData>();
        SoundManager::Instance().PlayAudioClip(AudioClipType::Reward_PopUp);
        OnClick(_ClaimBtn, [this] { OnClickClose(); }, {});
        _RewardIcon->SetSprite(IconOf(data.CutSceneType));
        const bool isSkip = data.CutSceneType >= CutSceneType::Skip_1;
        _NameLabel->Host().SetActive(isSkip);
        LocalizationUtil::SetLabelValue(*_NameLabel, data.DisLabel);
        LocalizationUtil::SetLabelValue(*_GainLabel, isSkip ? GainOf(data) : data.DisLabel);
    }

    void OnClickClose() override
    {
        Close();
        SoundManager::Instance().PlayEarnRewardSound();
        WindowControlUtil::ShowWindow(WindowID::CutSceneView, DataAs<CutSceneViewData>());
    }
};
COMPONENT(CongratulationView)

} // namespace

} // namespace game
