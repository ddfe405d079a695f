// Chooses between two sets of buttons at the foot of the main screen, by the kind of player.
#include "engine/core/Templates.h"
#include "game/building/GameStateManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

class BottomControl final : public ItemBase
{
    engine::Ref<engine::Node> _BottomCon1, _BottomCon2;
    FIELDS(_BottomCon1, _BottomCon2)

    void OnItemInit() override
    {
        UpdateContainers();
        On(MessageName::UserTypeChange, [this] { UpdateContainers(); });
    }

    void UpdateContainers() const
    {
        const bool isLady = GameStateManager::Instance().IsLadyUser();
        _BottomCon1->SetActive(!isLady);
        _BottomCon2->SetActive(isLady);
    }
};
COMPONENT(BottomControl)

} // namespace

} // namespace game
