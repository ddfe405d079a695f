/*
 * Keeps one consent dialog on the screen and turns its buttons into a stored yes or no. The dialog
 * holds no answer itself: its clicks call the singleton, where both answers take one path. There
 * the flag is set first, then the advertising side is told, then the listener, and last the dialog
 * goes.
 */
#include "services/advertisements/ConsentManager.h"

#include "engine/core/Fields.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "services/advertisements/AdsManager.h"
#include "ui/OnClick.h"

namespace game
{

namespace
{

class ConsentDialog final : public engine::Component
{
    engine::Ref<engine::Node> _PrivacyLink, _ConfirmBtn, _CancelBtn;
    FIELDS(_PrivacyLink, _ConfirmBtn, _CancelBtn)

    void OnStart() override
    {
        // The address is read at the click, so Show has to store it before the dialog can be used.
        OnClick(_PrivacyLink,
                [] { engine::Platform::Instance().phone->OpenAddress(ConsentManager::Instance().PrivacyAddress()); });
        OnClick(_ConfirmBtn, [] { ConsentManager::Instance().Confirm(); });
        OnClick(_CancelBtn, [] { ConsentManager::Instance().Cancel(); });
    }
};
COMPONENT(ConsentDialog)

} // namespace

void ConsentManager::Show(std::string privacyAddress)
{
    CloseDialog();
    address = std::move(privacyAddress);
    auto& world = engine::World::Instance();
    auto* screen = world.Find("UI Root");
    dialog = engine::Templates::Instance().Instantiate("Prefabs/Kit/ConsentDialog", screen ? *screen : world.Root());
    if (OnShow)
        OnShow();
}

void ConsentManager::Confirm()
{
    Answer(true, OnConfirm);
}

void ConsentManager::Cancel()
{
    Answer(false, OnCancel);
}

void ConsentManager::Answer(bool consent, const std::function<void()>& heard)
{
    hasConsent = consent;
    AdsManager::Instance().TellConsent();
    if (heard)
        heard();
    CloseDialog();
}

// Does nothing when no dialog is up, so Show can call it first every time.
void ConsentManager::CloseDialog()
{
    if (dialog)
        dialog->Destroy();
    dialog = {};
}

} // namespace game
