// The island of the seasonal event: what opens it, and the way to the event's page.
#include "engine/core/Templates.h"
#include "game/features/Features.h"
#include "game/maps/SceneLevelManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ButtonUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Lock, marker and buttons are set once, from what Features and SceneLevelManager say when the
// item is set up; later only the opening label is written again, after a change of language.
class EventMapItem final : public ItemBase
{
    engine::Ref<engine::Node> _MapBtn, _GoBtn, _LockObj, _MarkerObj;
    engine::Ref<engine::Label> _UnlockLabel;
    FIELDS(_MapBtn, _GoBtn, _LockObj, _MarkerObj, _UnlockLabel)

    void OnItemInit() override
    {
        const auto& features = Features::Instance();
        const bool isUnlocked = features.IsOpen(Feature::Event);
        // Being offered and being open are asked separately: an event that is offered but not open
        // still leads to its page, though the lock is shown.
        if (features.IsOffered(Feature::Event))
        {
            for (const auto& button : {_MapBtn, _GoBtn})
                OnClick(button, [] { WindowControlUtil::ShowWindow(WindowID::EventView); });
        }
        ButtonUtil::SetSpriteState(*_MapBtn, isUnlocked);
        const bool isThere = SceneLevelManager::Instance().IsEvent();
        // Without an offer this button has no click handler, so it is hidden then, as it is on the
        // event's own map.
        _GoBtn->SetActive(features.IsOffered(Feature::Event) && !isThere);
        _MarkerObj->SetActive(isThere);
        _LockObj->SetActive(!isUnlocked);
        ShowOpening();
        On(MessageName::LanguageChange, [this] { ShowOpening(); });
    }

    void ShowOpening() const
    {
        LocalizationUtil::SetLabel(*_UnlockLabel, std::to_string(Features::Instance().OpeningBusiness(Feature::Event)));
    }
};
COMPONENT(EventMapItem)

} // namespace

} // namespace game
