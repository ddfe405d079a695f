// The seasonal event has ended while the player is in its town. However this closes, it leads home, to the results.
#include "engine/core/Templates.h"
#include "game/maps/SceneLevelManager.h"
#include "ui/Window.h"

namespace game
{

namespace
{

class RankFinishView final : public Window
{
    engine::Ref<engine::Node> _GoBtn;
    FIELDS(_GoBtn)

    void OnShowWindow() override
    {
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
