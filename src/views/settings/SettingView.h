// Who the player is, what they want to hear, and the ways to language, rating, name and picture.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "ui/WindowBase.h"

namespace game
{

class SettingView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void BindButtons();
    // The Refresh methods are const, so they can reach the widgets through the references but
    // can't change a field such as debugClickCount.
    void RefreshVersionAndId() const;
    void RefreshUserName() const;
    void RefreshUserIcon() const;
    void RefreshSoundState() const;
    void RefreshMusicState() const;
    void OnClickDebug();

    engine::Ref<engine::Node> _MaskBtn, _CloseBtn, _DebugBtn, _ExchangeUserIconBtn, _RenameBtn, _LanguageBtn,
        _RateUsBtn, _SoundBtn, _MusicBtn;
    // Off and on are separate nodes, so a change of state concerns both of a pair.
    engine::Ref<engine::Node> _SoundOff, _SoundOn, _MusicOff, _MusicOn;
    engine::Ref<engine::Label> _VersionLabel, _UserId, _UserName;
    engine::Ref<engine::Sprite> _UserIcon;

    // Belongs to this object and starts at zero with each new one.
    int debugClickCount = 0;
};

} // namespace game
