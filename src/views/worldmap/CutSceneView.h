// Celebrates for a moment what the player has just gained: a helper in the kitchen, a speed-up, more income, or time
// that was skipped. It takes no input and closes itself.
#pragma once

#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "game/state/CutSceneViewData.h"
#include "ui/WindowBase.h"

namespace game
{

struct CurrencyAnimViewData;

class CutSceneView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void ShowSkip(const CutSceneViewData& scene);
    engine::Routine CloseView(CutSceneType type);

    engine::Ref<engine::Figure> _SkeletonAnima;
    engine::Ref<engine::AlphaTween> _TweenAlpha;
    engine::Ref<engine::Label> _DisLabel, _IncomeDisLabel, _SkipDisLabel, _SkipRewardLabel;
    engine::Ref<engine::Node> _IncomeDisObj, _IncomeCoinIcon, _SkipDisObj;

    std::shared_ptr<CurrencyAnimViewData> skipReward;
};

} // namespace game
