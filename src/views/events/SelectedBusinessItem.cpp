/*
 * Keeps one market place in step with the business manager and animates its stall. A drop changes
 * the data through MoveOrExchange, and the manager's messages, filtered by position, tell the
 * places concerned to refresh. Land and Arrive then move the stalls from where they were seen to
 * their new homes. The data thus decides what stands where, and the motion only covers the change.
 */
#include "views/events/SelectedBusinessItem.h"

#include "engine/core/Templates.h"
#include "engine/motion/PathMove.h"
#include "engine/widgets/DragItem.h"
#include "engine/widgets/DropArea.h"
#include "engine/widgets/Panel.h"
#include "game/events/EventDataManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

EventBusinessManager& Businesses()
{
    return EventDataManager::Instance().EventBusinessManager();
}

COMPONENT(SelectedBusinessItem)

// The stall itself, above all others while it is carried.
class DragBusinessItem final : public engine::DragItem
{
    engine::Ref<engine::Panel> _Panel;
    FIELDS(_Panel)

    void OnDragDropStart() override
    {
        // A stall caught while still sliding must lose its PathMove, or that would pull against
        // the finger.
        if (auto* move = Host().Get<engine::PathMove>())
            move->Destroy();
        // Raised by one here and lowered by one on release; the two must stay paired.
        _Panel->SetDepth(_Panel->Depth() + 1);
        Host().Get<engine::ScaleTween>()->PlayForward();
        Host().Get<engine::RotationTween>()->PlayForward();
    }

    void OnDragDropRelease(engine::Node* surface) override
    {
        constexpr float makeRoom = 0.25f; // seconds
        if (IsDestroyed())
            return; // the market closes with its event, whatever the player holds
        _Panel->SetDepth(_Panel->Depth() - 1);
        // The point of release is read before the position is reset, since the landing starts from
        // it.
        const auto place = Host().WorldPosition();
        Host().SetPosition(0, 0);
        const auto& from = *Host().GetInParents<SelectedBusinessItem>();
        const auto* to = surface ? surface->GetInParents<SelectedBusinessItem>() : nullptr;
        // Dropped on nothing, on something that is no place, or on its own place, the stall goes
        // back and the data stays as it is.
        if (!to || to == &from)
            return from.Land(place);
        Businesses().MoveOrExchange(from.Pos(), to->Pos());
        to->Land(place);
        Host().Get<engine::ScaleTween>()->PlayReverse();
        Host().Get<engine::RotationTween>()->PlayReverse();
        // Whoever stood at the target now belongs here and slides over from there. Land has
        // settled the other place's stall, so this one's lift is undone separately above.
        from.Arrive({to->Host().WorldPosition()}, makeRoom);
    }
};
COMPONENT(DragBusinessItem)

} // namespace

void SelectedBusinessItem::OnItemInit()
{
    Refresh();
    // With an exchange of 3 and 7, the places 3 and 7 redraw and the others ignore it. Adding
    // passes its one position twice.
    const auto refresh = [this](int pos, int newPos)
    {
        if (pos == _Pos || newPos == _Pos)
            Refresh();
    };
    On(MessageName::AddBusiness, [refresh](int pos) { refresh(pos, pos); });
    On({MessageName::ExchangeBusiness, MessageName::MoveBusiness}, refresh);
    On(MessageName::RemoveBusiness,
       [this](int pos)
       {
           if (pos == _Pos)
               FoldUp();
       });
    OnClick(_RemoveBtn, [this] { Businesses().RemoveBusiness(_Pos); });
    auto& drops = engine::DropArea::Of(Host());
    drops.AddOver([this](engine::Node&) { _Light->SetActive(true); });
    drops.AddOut([this](engine::Node&) { _Light->SetActive(false); });
}

void SelectedBusinessItem::Refresh() const
{
    constexpr int colours = 6;
    const auto* business = Businesses().EventBusinessModel(_Pos);
    _Selected->SetActive(business != nullptr);
    _Fold->ResetToBeginning();
    if (!business)
        return;
    ShowBusiness(business->BiSceneId, business->BiId);
    // Ids six apart share a front: 14 and 20 both give "stall/2".
    _FrontSpr->SetSprite(fmt::format("stall/{}", business->BiId % colours));
}

void SelectedBusinessItem::FoldUp() const
{
    _Fold->PlayForward();
    // Refresh waits for the end of the fold, as it would hide the stall at once now that the
    // business is gone.
    _Fold->OnFinish([this] { Refresh(); });
}

void SelectedBusinessItem::Arrive(std::vector<engine::Vec3> way, float seconds) const
{
    auto& stall = *_Selected;
    if (auto* former = stall.Get<engine::PathMove>())
        former->Destroy();
    // The way ends at this place, so callers give just the points before it.
    way.push_back(Host().WorldPosition());
    stall.SetWorldPosition(way.front());
    stall.Add<engine::PathMove>().Start(way, seconds);
}

void SelectedBusinessItem::Land(const engine::Vec3& from) const
{
    constexpr float fall = 0.2f; // seconds
    for (engine::Tween* lift : std::initializer_list<engine::Tween*>{_Selected->Get<engine::ScaleTween>(),
                                                                     _Selected->Get<engine::RotationTween>()})
    {
        lift->PlayReverse();
        lift->ResetToBeginning();
    }
    Arrive({from}, fall);
}

} // namespace game
