/*
 * Plays the one scene that its data asks for and then closes itself. OnShowWindow() finds figure,
 * clip and sound by the scene's type, fills the labels for its group and starts CloseView(), which
 * waits until the time is up. A skip also passes through ShowSkip(), which leaves its reward in
 * skipReward for CloseView() to hand on. The kitchen's helpers are released only at the very end.
 */
#include "views/worldmap/CutSceneView.h"

#include <array>

#include "engine/core/Templates.h"
#include "foundation/CurrencyType.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/rewards/CurrencyGrants.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/text/SpriteProviderUtil.h"
#include "ui/ThemeUtil.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<CutSceneView> cutSceneView("CutSceneView");

// In seconds. Both the closing and the delayed reward of a skip use it, so they stay in step; a
// clip that is longer gets cut off.
constexpr float duration = 2.3f;

struct Scene
{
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

} // namespace

void CutSceneView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_SkeletonAnima", _SkeletonAnima)("_TweenAlpha", _TweenAlpha)("_DisLabel", _DisLabel);
    fields("_IncomeDisObj", _IncomeDisObj)("_IncomeDisLabel", _IncomeDisLabel)("_IncomeCoinIcon", _IncomeCoinIcon);
    fields("_SkipDisObj", _SkipDisObj)("_SkipDisLabel", _SkipDisLabel)("_SkipRewardLabel", _SkipRewardLabel);
}

void CutSceneView::OnShowWindow(BaseWindowContextData* context)
{
    const auto& data = DataAs<CutSceneViewData>(context);
    // The type's number is the index, so the table must keep the order of the enum. A type without
    // an entry makes at() throw.
    const auto& scene = scenes.at(static_cast<std::size_t>(data.CutSceneType));
    std::string clip(scene.clip);
    // Tested from the top down, since a skip would pass the test for income as well. Index 7 is a
    // skip, 4 fails this test and is income, and 1 fails both and uses the plain label.
    if (data.CutSceneType >= CutSceneType::Skip_1)
    {
        ShowSkip(data);
    }
    else if (data.CutSceneType >= CutSceneType::Income_1)
    {
        // The table holds only the beginning, such as "2min_", and the figure needs a clip for
        // every ending that can follow.
        clip += ThemeUtil::GetSpecialSkeletonAnimIndex();
        _IncomeDisObj->SetActive(true);
        // Income in an event isn't shown with the coin.
        _IncomeCoinIcon->SetActive(!SceneLevelManager::Instance().IsEvent());
        LocalizationUtil::SetLabelValue(*_IncomeDisLabel, data.DisLabel);
    }
    else
    {
        _DisLabel->Host().SetActive(true);
        LocalizationUtil::SetLabelValue(*_DisLabel, data.DisLabel);
    }

    _TweenAlpha->PlayForward();
    _SkeletonAnima->SetData(fmt::format("CutScene/{}", scene.figure));
    _SkeletonAnima->Play(clip, false);
    SoundManager::Instance().PlayAudioClip(scene.sound);
    StartRoutine(CloseView(data.CutSceneType));
}

void CutSceneView::ShowSkip(const CutSceneViewData& scene)
{
    using enum SpriteProviderEnum;
    const bool isEvent = SceneLevelManager::Instance().IsEvent();
    const auto cash = scene.CashNumber.ToString();
    _SkipDisObj->SetActive(true);
    LocalizationUtil::SetLabelValue(*_SkipDisLabel, scene.DisLabel);
    // An event shows cash alone, just as the reward below holds only cash; the two have to change
    // together.
    _SkipRewardLabel->SetText(
        isEvent ? SpriteProviderUtil::GetSpriteLabel(cash_icon, cash)
                : SpriteProviderUtil::GetSpriteLabel(cash_icon, cash + " ", coin_icon, scene.CoinsNumber.ToString()));

    std::vector<CurrencyRewardModel> reward{{CurrencyType::Cash, scene.CashNumber}};
    if (!isEvent)
        reward.push_back({CurrencyType::Coin, scene.CoinsNumber});
    // The delay equals the wait in CloseView(), so the grant is due as the scene ends. What comes
    // back is kept for the window that opens then.
    skipReward = CurrencyGrants::Instance().GrantLater(std::move(reward), duration);
}

engine::Routine CutSceneView::CloseView(CutSceneType type)
{
    co_await engine::Seconds{duration};
    // Empty unless ShowSkip() has run, so the other scenes just close.
    if (skipReward)
        WindowControlUtil::ShowWindow(WindowID::CurrencyAnimView, skipReward);
    WindowControlUtil::CloseWindow(ID());

    // The helpers of the kitchen wait until they have been seen.
    auto& managers = SingletonManager::Instance();
    if (type == CutSceneType::AutoBuy)
    {
        managers.FoodDataManager().AutoBuyFoodController.CanStartToAutoBuy = true;
    }
    else if (type == CutSceneType::AutoMerge)
    {
        managers.FoodDataManager().AutoMergeController.CanStartToAutoMerge = true;
        // Must follow the flag, so that the check finds merging already allowed. Buying needs only
        // its flag here.
        managers.FoodDataManager().CheckAutoMerge();
    }
}

} // namespace game
