// Who the player is, what they want to hear, and the ways to language, rating, name and picture.
#include "engine/core/Templates.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/DebugManager.h"
#include "net/UserBasicInfo.h"
#include "net/UserDisId.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Shows the saved state once on opening; after that, messages about picture, name and language,
// and its own switches, refresh just the parts concerned. The refresh methods read the current
// values themselves, so they need no arguments and no order among them.
class SettingView final : public WindowBase
{
    engine::Ref<engine::Node> _DebugBtn, _ExchangeUserIconBtn, _RenameBtn, _LanguageBtn, _RateUsRow, _RateUsBtn,
        _SoundBtn, _SoundOff, _SoundOn, _MusicBtn, _MusicOff, _MusicOn;
    engine::Ref<engine::Label> _VersionLabel, _UserId, _UserName;
    engine::Ref<engine::Sprite> _UserIcon, _Paper;
    engine::Ref<engine::Node> _Frame;
    FIELDS(_Frame, _Paper, _DebugBtn, _ExchangeUserIconBtn, _RenameBtn, _LanguageBtn, _RateUsRow, _RateUsBtn, _SoundBtn,
           _SoundOff, _SoundOn, _MusicBtn, _MusicOff, _MusicOn, _VersionLabel, _UserId, _UserName, _UserIcon)

    int debugClickCount = 0;

    void OnShowWindow() override
    {
        RefreshVersionAndId();
        RefreshUserName();
        RefreshUserIcon();
        RefreshSound();
        On(MessageName::AvatarChange, [this] { RefreshUserIcon(); });
        On(MessageName::UserNameChange, [this] { RefreshUserName(); });
        // Version, id and the text for a missing name are set through LocalizationUtil, so they
        // are set again for the new language.
        On(MessageName::LanguageChange,
           [this]
           {
               RefreshVersionAndId();
               RefreshUserName();
           });

        LeadTo(_LanguageBtn, WindowID::LanguageView);
        LeadTo(_RenameBtn, WindowID::RenameView);
        LeadTo(_ExchangeUserIconBtn, WindowID::ChangeAvatarView);
        LeadTo(_RateUsBtn, WindowID::RateUsView);
        // Without a store page there is nothing to rate, so the whole row goes.
        if (!engine::Platform::Instance().phone->HasStorePage())
            RemoveRateUsRow();
        OnClick(_DebugBtn, [this] { OnClickDebug(); }, {});
        // The state changes first, since RefreshSound reads it back to choose what is shown.
        OnSingleClick(_SoundBtn,
                      [this]
                      {
                          SoundManager::Instance().ChangeSoundState();
                          RefreshSound();
                          BehaviourEventHelper::ChangeSound();
                      });
        OnSingleClick(_MusicBtn,
                      [this]
                      {
                          SoundManager::Instance().ChangeMusicState();
                          RefreshSound();
                          BehaviourEventHelper::ChangeMusic();
                      });
        EventLogger::Instance().LogOpenPageEvent("setting_view");
        BehaviourEventHelper::ShowSettingPage();
    }

    // The window's id is captured by value, as the tap comes after this call has returned.
    static void LeadTo(const engine::Ref<engine::Node>& button, WindowID window)
    {
        OnClick(button, [window] { WindowControlUtil::ShowWindow(window); });
    }

    void RemoveRateUsRow() const
    {
        auto& version = _VersionLabel->Host();
        // Measured before the version label moves, since its place is part of the sum. With the
        // row at -200 and the version at -280, height is 80: the paper loses 80, the frame goes to
        // -40 and the version takes the row's place at -200.
        const float height = _RateUsRow->Position().y - version.Position().y;
        _RateUsRow->SetActive(false);
        _Paper->SetHeight(_Paper->Height() - height);
        _Frame->SetPosition(0, -height / 2);
        version.SetPosition(0, _RateUsRow->Position().y);
    }

    void RefreshVersionAndId() const
    {
        LocalizationUtil::SetLabel(*_VersionLabel, engine::Device::Instance().programVersion);
        const auto id = GetUserDisId(CommonDataHandle::Instance().UID.Get());
        LocalizationUtil::SetLabel(*_UserId, id);
        _UserId->Host().SetActive(!id.empty()); // who has never been on line has none
    }

    void RefreshUserName() const
    {
        // The localized text goes in first and is replaced only when there is a name.
        LocalizationUtil::SetLabel(*_UserName, {}); // for who has neither name nor id
        if (const auto name = UserBasicInfo::GetUserName(); !name.empty())
            _UserName->SetText(name);
    }

    void RefreshUserIcon() const { _UserIcon->SetSprite(UserBasicInfo::GetAvatarIcon()); }

    // Each switch has a node for on and one for off; exactly one of the pair is made active.
    void RefreshSound() const
    {
        const auto& sound = SoundManager::Instance();
        _SoundOn->SetActive(sound.SoundOpen());
        _SoundOff->SetActive(!sound.SoundOpen());
        _MusicOn->SetActive(sound.MusicOpen());
        _MusicOff->SetActive(!sound.MusicOpen());
    }

    void OnClickDebug()
    {
        constexpr int secretTaps = 6;
        // Taps are counted before the debug check and never set back here: from the sixth on, each
        // tap opens the debug window, as long as IsDebug holds.
        if (++debugClickCount >= secretTaps && DebugManager::Instance().IsDebug())
            WindowControlUtil::ShowWindow(WindowID::DebugView);
    }
};
COMPONENT(SettingView)

} // namespace

} // namespace game
