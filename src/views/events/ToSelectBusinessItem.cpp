// A business of the player's that can be chosen for the event: a tap brings it to the first free place, another one
// takes it back.
#include "engine/core/Templates.h"
#include "game/events/EventDataManager.h"
#include "ui/messages/MessageName.h"
#include "views/events/EventBusinessItem.h"

namespace game
{

namespace
{

class ToSelectBusinessItem final : public EventBusinessItem
{
    SceneId _SceneId{};
    int _BiId = 0;
    engine::Ref<engine::Node> _SelectedObj;
    FIELDS(_SceneId, _BiId, _SelectedObj)

    EventBusinessManager& chosen = EventDataManager::Instance().EventBusinessManager();

    void OnItemInit() override
    {
        ShowBusiness(_SceneId, _BiId);
        RefreshSelected();
        using enum MessageName;
        On({AddBusiness, RemoveBusiness}, [this] { RefreshSelected(); });
        OnSingleClick(Host(), [this] { OnClickSelect(); });
    }

    void RefreshSelected() const { _SelectedObj->SetActive(chosen.ContainsBusiness(_SceneId, _BiId)); }

    void OnClickSelect() const
    {
        if (chosen.ContainsBusiness(_SceneId, _BiId))
            return chosen.RemoveBusiness(_SceneId, _BiId);
        for (int pos = 1; pos <= EventBusinessManager::maxBi; ++pos)
        {
            if (!chosen.EventBusinessModel(pos))
                return chosen.AddBusiness(_SceneId, _BiId, pos);
        }
    }
};
COMPONENT(ToSelectBusinessItem)

} // namespace

} // namespace game
