#include "views/main/PlusStateContent.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/economy/PlusLevelManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "guide/GuideManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/LocalizeKeyConst.h"

namespace game
{

namespace
{

const engine::ComponentType<PlusStateContent> plusStateContent("PlusStateContent");

} // namespace

void PlusStateContent::Bind(engine::Fields& fields)
{
    fields("_PlusLevelStateBtn", _PlusLevelStateBtn)("_PlusLevelStateLabel", _PlusLevelStateLabel);
}

void PlusStateContent::OnItemInit()
{
    engine::Button::Of(*_PlusLevelStateBtn).SetClick([this](auto&) { OnPlusStateClick(); });
    UpdateStateLabel();
}

void PlusStateContent::UpdateStateLabel() const
{
    const auto state = SingletonManager::Instance().PlusLevelManager().MainPlusLevelState();
    if (state == PlusLevelState::Max)
    {
        LocalizationUtil::SetLocalize(*_PlusLevelStateLabel, LocalizeKeyConst::MAX);
        _PlusLevelStateLabel->SetFontSize(GameStateManager::Instance().IsUseChinese() ? 36 : 29);
        return;
    }
    LocalizationUtil::SetLabelValue(*_PlusLevelStateLabel, fmt::format("+{}", static_cast<int>(state)));
    _PlusLevelStateLabel->SetFontSize(40);
}

void PlusStateContent::OnPlusStateClick() const
{
    if (!GuideManager::Instance().CanClickBtn())
        return;
    SoundManager::Instance().PlayBtnClip();
    SingletonManager::Instance().PlusLevelManager().ExchangeMainState();
    UpdateStateLabel();
}

} // namespace game
