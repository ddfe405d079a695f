// Celebrates for a moment what the player has just gained: a helper in the kitchen, a speed-up, more income, or time
// that was skipped. It takes no input and closes itself.
#include <array>

#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/SpriteProviderUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// Turns the type in the window's record into a figure, a clip and a sound by way of the scenes
// table, and shows one of three groups of texts with it. OnShowWindow starts them all together
// with the routine CloseView, which ends the window after this many seconds, whatever the length
// of the clip. The promise in the record is taken only then, so what hangs on it comes at the end
// of the scene.
constexpr float duration = 2.3f;

struct Scene
{
    // The figure is looked up under CutScene/. The clip is a full name except in the Income rows,
    // where OnShowWindow adds the ending.
    std::string_view figure, clip;
    AudioClipType sound;
};

// One for each CutSceneType. Clips of the income end with the look of the country.
constexpr std::array<Scene, 9> scenes{{
    {"AutoMerge", "animation2", AudioClipType::GetFunction},
    {"AutoBuy", "animation4", AudioClipType::GetFunction},
    {"SpeedUp", "animation", AudioClipType::GetFunction},
    {"Income", "2min_", AudioClipType::IncomeFunction},
    {"Income", "30min_", AudioClipType::IncomeFunction},
    {"Income", "2h_", AudioClipType::IncomeFunction},
    {"Skip", "animation_1h", AudioClipType::SkipFunction},
    {"Skip", "animation_6h", AudioClipType::SkipFunction},
    {"Skip", "animation_24h", AudioClipType::SkipFunction},
}};

class CutSceneView final : public WindowBase
{
    engine::Ref<engine::Figure> _SkeletonAnim;
    engine::Ref<engine::AlphaTween> _TweenAlpha;
    engine::Ref<engine::Label> _DisLabel, _IncomeDisLabel, _SkipDisLabel, _SkipRewardLabel;
    engine::Ref<engine::Node> _IncomeDisObj, _IncomeCoinIcon, _SkipDisObj;
    FIELDS(_SkeletonAnim, _TweenAlpha, _DisLabel, _IncomeDisLabel, _SkipDisLabel, _SkipRewardLabel, _IncomeDisObj,
           _IncomeCoinIcon, _SkipDisObj)

    void OnShowWindow() override
    {
        const auto& data = DataAs<CutSceneViewData>();
        // The type is the index, so the rows must keep the order of the enum: Skip_1 has to meet
        // the row with animation_1h. A value beyond the table throws here.
        const auto& scene = scenes.at(static_cast<std::size_t>(data.CutSceneType));
        std::string clip(scene.clip);
        // Tested from the top down: skips lie above the incomes, so a test for Income_1 before
        // this one would catch them too.
        if (data.CutSceneType >= CutSceneType::Skip_1)
        {
            ShowSkip(data);
        }
        else if (data.CutSceneType >= CutSceneType::Income_1)
        {
            clip += ThemeUtil::GetSpecialSkeletonAnimIndex();
            // Each branch only switches its own texts on and none off, so the template has to
            // bring all three groups hidden.
            _IncomeDisObj->SetActive(true);
            _IncomeCoinIcon->SetActive(Managers().HasKitchen());
            LocalizationUtil::SetLabelValue(*_IncomeDisLabel, data.DisLabel);
        }
        else
        {
            _DisLabel->Host().SetActive(true);
            LocalizationUtil::SetLabelValue(*_DisLabel, data.DisLabel);
        }

        _TweenAlpha->PlayForward();
        _SkeletonAnim->SetData(fmt::format("CutScene/{}", scene.figure));
        _SkeletonAnim->Play(clip, false);
        SoundManager::Instance().PlayAudioClip(scene.sound);
        StartRoutine(CloseView());
    }

    bool IsPlaying() const override { return true; } // another skip would cut this one off before it pays

    void ShowSkip(const CutSceneViewData& scene)
    {
        using enum SpriteProviderEnum;
        const bool hasCoins = Managers().HasKitchen();
        const auto cash = scene.CashNumber.ToString();
        _TweenAlpha->delay = 0.5f; // the player has just read the same in the window before
        // Delay and duration make 0.5 + 1.8 = 2.3 seconds, just the time until CloseView closes
        // the window. Both must be set before PlayForward, so ShowSkip has to run ahead of it.
        _TweenAlpha->duration = 1.8f;
        _SkipDisObj->SetActive(true);
        LocalizationUtil::SetLabelValue(*_SkipDisLabel, scene.DisLabel);
        _SkipRewardLabel->SetText(hasCoins ? SpriteProviderUtil::GetSpriteLabel(cash_icon, cash + " ", coin_icon,
                                                                                scene.CoinsNumber.ToString())
                                           : SpriteProviderUtil::GetSpriteLabel(cash_icon, cash));
    }

    engine::Routine CloseView()
    {
        co_await engine::Seconds{duration};
        // Before Close, because the id is read from the record, which lives only as long as the
        // window.
        PromisedRewards::Instance().Take(DataAs<CutSceneViewData>().PromiseId);
        Close();
    }
};
COMPONENT(CutSceneView)

} // namespace

} // namespace game
