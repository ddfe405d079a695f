// The seasonal event has ended while the player is in its town. However this closes, it leads home, to the results.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class RankFinishView final : public WindowBase
{
    engine::Ref<engine::Node> _GoBtn;
    engine::Ref<engine::Label> _EarnedLabel;
    FIELDS(_GoBtn, _EarnedLabel)

    void OnShowWindow() override
    {
        _EarnedLabel->SetText(Managers().CurrencyManager().TotalCash().ToString());
        OnClick(_GoBtn, [this] { OnClickClose(); });
    }

    void OnClickClose() override
    {
        Close();
        SceneLevelManager::Instance().SwitchScenes(SceneId::Main);
    }
};
COMPONENT(RankFinishView)

} // namespace

} // namespace game
