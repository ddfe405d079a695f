#include "views/main/FeatureButton.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/state/GameStateManager.h"
#include "game/state/SoundManager.h"
#include "ui/ToastUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<FeatureButton> featureButton("FeatureButton");

} // namespace

void FeatureButton::Bind(engine::Fields& fields)
{
    fields("_Button", _Button).Optional("_Feature", _Feature);
}

void FeatureButton::OnItemInit()
{
    engine::Button::Of(*_Button).SetClick(
        [](auto&)
        {
            SoundManager::Instance().PlayBtnClip();
            ToastUtil::ShowToastView(ToastConst::FUNCTION_UNOPEN);
        });
    UpdateState();
}

void FeatureButton::UpdateState() const
{
    const auto& state = GameStateManager::Instance();
    if (_Feature == OpeningFeature::Rank)
        _Button->SetActive(state.UnlockRank());
    else if (_Feature == OpeningFeature::Mascot)
        _Button->SetActive(state.UnlockMascot());
}

} // namespace game
