/*
 * Puts a hint figure at one of a floor's two buttons when a message names that floor, and hides it
 * again when the guide is closed. Init has to run before the first WeakGuideBusiness, because the
 * handler compares against the stored type and uses the stored buttons.
 */
#include "scene/BusinessWeakGuideItem.h"

#include "engine/core/Templates.h"
#include "ui/messages/MessageName.h"

namespace game
{

COMPONENT(BusinessWeakGuideItem)

void BusinessWeakGuideItem::Init(BusinessType type, const engine::Ref<engine::Node>& levelUp,
                                 const engine::Ref<engine::Node>& unlock)
{
    businessType = type;
    levelUpButton = levelUp;
    unlockButton = unlock;
}

void BusinessWeakGuideItem::OnItemInit()
{
    On(MessageName::WeakGuideBusiness,
       [this](BusinessType business, bool isClosed)
       {
           if (business != businessType)
               return;
           // A closed floor that has no unlock button falls back to the level-up button.
           const auto& button = isClosed && unlockButton ? unlockButton : levelUpButton;
           // The position is set in the parent's units, so the button's world position is
           // converted first.
           Host().SetPosition(Host().Parent()->ToLocal(button->WorldPosition()));
           ShowGuide(true);
       });
    On(MessageName::CloseWeakGuide, [this] { ShowGuide(false); });
}

void BusinessWeakGuideItem::ShowGuide(bool on) const
{
    _Skeleton->Host().SetActive(on);
    if (on)
        _Skeleton->Initialize(); // it begins anew
}

} // namespace game
