// A business of the player's that can be chosen for the event: a tap brings it to the first free place, another one
// takes it back. Where the best staff are listed first, the places fill from the top floor, whose guests pay most.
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
    bool _IsByLevel = false; // how the list lies
    engine::Ref<engine::Node> _SelectedObj;
    FIELDS(_SceneId, _BiId, _IsByLevel, _SelectedObj)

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
        constexpr int places = EventBusinessManager::MaxEventBi;
        for (int place = 1; place <= places; ++place)
        {
            const int pos = _IsByLevel ? places + 1 - place : place;
            if (!chosen.EventBusinessModel(pos))
                return chosen.AddBusiness(_SceneId, _BiId, pos);
        }
    }
};
COMPONENT(ToSelectBusinessItem)

} // namespace

} // namespace game
