// Asks the player whether the services may use what they learn of him, and tells the advertising networks his answer.
// Who was not asked has not agreed.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Node.h"
#include "foundation/Singleton.h"

namespace game
{

class ConsentManager : public Singleton<ConsentManager>
{
public:
    void Show(std::string privacyAddress); // in place of one that is shown
    void Confirm();
    void Cancel();

    bool HasConsent() const { return hasConsent; }
    const std::string& PrivacyAddress() const { return address; }

    std::function<void()> OnShow, OnConfirm, OnCancel;

private:
    void Answer(bool consent, const std::function<void()>& heard);
    void CloseDialog();

    engine::Ref<engine::Node> dialog;
    std::string address;
    bool hasConsent = false;
};

} // namespace game
