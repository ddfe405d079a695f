#include "views/settings/SettingView.h"

#include "engine/core/Templates.h"
#include "engine/services/Device.h"
#include "engine/widgets/Button.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/ConvertUtils.h"
#include "foundation/DebugManager.h"
#include "game/state/SoundManager.h"
#include "services/EventLogger.h"
#include "ui/AvatarUtil.h"
#include "ui/LocalizationUtil.h"
#include "ui/WindowControlUtil.h"
#include "views/common/CloseButtons.h"
#include "views/common/FeatureUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<SettingView> settingView("SettingView");

void OpenWindow(WindowID window)
{
    if (!FeatureUtil::IsMissing(window))
        WindowControlUtil::ShowWindow(window);
}

void LeadTo(engine::Node& button, WindowID window)
{
    engine::Button::Of(button).SetClick(
        [window](auto&)
        {
            SoundManager::Instance().PlayBtnClip();
            OpenWindow(window);
        });
}

std::string DisplayId()
{
    return ConvertUtils::GetUserDisId(CommonDataHandle::Instance().UID.Get());
}

} // namespace

void SettingView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_MaskBtn", _MaskBtn)("_CloseBtn", _CloseBtn)("_DebugBtn", _DebugBtn)("_LanguageBtn", _LanguageBtn);
    fields("_ExchangeUserIconBtn", _ExchangeUserIconBtn)("_RenameBtn", _RenameBtn)("_RateUsBtn", _RateUsBtn);
    fields("_SoundBtn", _SoundBtn)("_SoundOff", _SoundOff)("_SoundOn", _SoundOn);
    fields("_MusicBtn", _MusicBtn)("_MusicOff", _MusicOff)("_MusicOn", _MusicOn);
    fields("_VersionLabel", _VersionLabel)("_UserId", _UserId)("_UserName", _UserName)("_UserIcon", _UserIcon);
}

void SettingView::OnShowWindow(BaseWindowContextData*)
{
    BindButtons();
    RefreshVersionAndId();
    RefreshUserName();
    RefreshUserIcon();
    RefreshSoundState();
    RefreshMusicState();
    EventLogger::Instance().LogOpenPageEvent("setting_view");
}

std::vector<MessageName> SettingView::AddMessage()
{
    return {MessageName::UserNameChange, MessageName::AvatarChange, MessageName::LanguageChange};
}

void SettingView::HandleMessage(const MessageBody& message)
{
    if (message.name == MessageName::AvatarChange)
        return RefreshUserIcon();
    if (message.name == MessageName::LanguageChange)
        RefreshVersionAndId();
    RefreshUserName();
}

void SettingView::BindButtons()
{
    SetCloseButtons(*this, {_MaskBtn, _CloseBtn});
    LeadTo(*_LanguageBtn, WindowID::LanguageView);
    LeadTo(*_RateUsBtn, WindowID::RateUsView);
    LeadTo(*_RenameBtn, WindowID::RenameView);
    LeadTo(*_ExchangeUserIconBtn, WindowID::ChangeAvatarView);
    engine::Button::Of(*_DebugBtn).SetClick([this](auto&) { OnClickDebug(); });

    auto& sound = SoundManager::Instance();
    engine::Button::Of(*_SoundBtn)
        .SetClick(
            [&, this](auto&)
            {
                sound.PlayBtnClip(); // the last sound, or the first one is the next tap's
                sound.ChangeSoundState();
                RefreshSoundState();
            });
    engine::Button::Of(*_MusicBtn)
        .SetClick(
            [&, this](auto&)
            {
                sound.ChangeMusicState();
                RefreshMusicState();
                sound.PlayBtnClip();
            });
}

void SettingView::RefreshVersionAndId() const
{
    LocalizationUtil::SetLabel(*_VersionLabel, engine::Device::Instance().programVersion);
    LocalizationUtil::SetLabel(*_UserId, DisplayId());
    _UserId->Host().SetActive(!DisplayId().empty()); // who has never been on line has none
}

void SettingView::RefreshUserName() const
{
    auto name = CommonDataHandle::Instance().UserName.Get();
    if (name.empty())
        name = DisplayId();
    LocalizationUtil::SetLabel(*_UserName, {}); // for who has neither
    if (!name.empty())
        _UserName->SetText(name);
}

void SettingView::RefreshUserIcon() const
{
    _UserIcon->SetSprite(AvatarUtil::GetAvatarIcon(CommonDataHandle::Instance().AvatarId.Get()));
}

void SettingView::RefreshSoundState() const
{
    const bool isOn = SoundManager::Instance().SoundOpen();
    _SoundOn->SetActive(isOn);
    _SoundOff->SetActive(!isOn);
}

void SettingView::RefreshMusicState() const
{
    const bool isOn = SoundManager::Instance().MusicOpen();
    _MusicOn->SetActive(isOn);
    _MusicOff->SetActive(!isOn);
}

void SettingView::OnClickDebug()
{
    constexpr int secretTaps = 6;
    if (++debugClickCount >= secretTaps && DebugManager::Instance().IsDebug())
        OpenWindow(WindowID::DebugView);
}

} // namespace game
