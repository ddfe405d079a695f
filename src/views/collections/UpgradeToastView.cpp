// Celebrates that a director or a mascot has risen, and shows what they are worth now.
#include "engine/core/Templates.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/common/Portrait.h"

namespace game
{

namespace
{

constexpr float landingTime = 0.35f; // when the card stands

class UpgradeToastView final : public WindowBase
{
    engine::Ref<engine::Node> _Bg;
    engine::Ref<Portrait> _Item;
    engine::Ref<engine::Sprite> _EffectIcon;
    engine::Ref<engine::Label> _BuffLabel, _DisLabel;
    engine::Ref<engine::Node> _Particle; // all that is gone at once when the window closes
    FIELDS(_Bg, _Item, _EffectIcon, _BuffLabel, _DisLabel, _Particle)

    void OnShowWindow() override
    {
        const auto& who = DataAs<Collectible>();
        OnClick(_Bg, [this] { OnClickClose(); });
        _Item->Show(who);
        _Item->LandStars(0, landingTime);
        _EffectIcon->SetSprite(who.EffectIcon());
        _BuffLabel->SetText(who.Effect(who.Saved().Level));
        LocalizationUtil::SetLocalize(*_DisLabel, who.EffectInfo());
        SoundManager::Instance().PlayAudioClip(AudioClipType::Upgrade);
    }

    void OnClickClose() override
    {
        _Particle->SetActive(false);
        Close();
    }
};
COMPONENT(UpgradeToastView)

} // namespace

} // namespace game
