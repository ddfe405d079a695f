// One of the ten places of the event's market, and the stall on it. A stall is dragged as a whole to another place; who
// stands there comes back in exchange.
#include "engine/core/Templates.h"
#include "engine/widgets/DragItem.h"
#include "engine/widgets/Panel.h"
#include "game/events/EventDataManager.h"
#include "views/events/EventBusinessItem.h"

namespace game
{

namespace
{

EventBusinessManager& Businesses()
{
    return EventDataManager::Instance().EventBusinessManager();
}

class SelectedBusinessItem final : public EventBusinessItem
{
    int _Pos = 0;
    engine::Ref<engine::Node> _Selected, _RemoveBtn;
    engine::Ref<engine::Sprite> _FrontSpr;
    FIELDS(_Pos, _Selected, _RemoveBtn, _FrontSpr)

    void OnItemInit() override
    {
        Refresh();
        using enum MessageName;
        On({AddBusiness, ExchangeBusiness, MoveBusiness, RemoveBusiness}, [this] { Refresh(); });
        OnClick(_RemoveBtn, [this] { Businesses().RemoveBusiness(_Pos); });
    }

    void Refresh() const
    {
        constexpr int colours = 6;
        const auto* business = Businesses().EventBusinessModel(_Pos);
        _Selected->SetActive(business != nullptr);
        if (!business)
            return;
        ShowBusiness(business->BiSceneId, business->BiId);
        _FrontSpr->SetSprite(fmt::format("stall_{}", business->BiId % colours));
    }

public:
    int Pos() const { return _Pos; }
};
COMPONENT(SelectedBusinessItem)

// The stall itself, above all others while it is carried.
class DragBusinessItem final : public engine::DragItem
{
    engine::Ref<engine::Panel> _Panel;
    FIELDS(_Panel)

    void OnDragDropStart() override
    {
        _Panel->SetDepth(_Panel->Depth() + 1);
        Host().SetScale(1.2f);
        Host().SetRotation({0, 0, 6});
    }

    void OnDragDropRelease(engine::Node* surface) override
    {
        _Panel->SetDepth(_Panel->Depth() - 1);
        Host().SetScale(1);
        Host().SetRotation({0, 0, 0});
        Host().SetPosition(0, 0);
        const auto* from = Host().GetInParents<SelectedBusinessItem>();
        if (const auto* to = surface ? surface->GetInParents<SelectedBusinessItem>() : nullptr; to && to != from)
            Businesses().MoveOrExchange(from->Pos(), to->Pos());
    }
};
COMPONENT(DragBusinessItem)

} // namespace

} // namespace game
