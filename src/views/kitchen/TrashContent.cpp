// The kitchen's bin. It opens for a food that is in the hand, grows when it comes near, and shows what a sold one has
// brought.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/DropArea.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/numbers/BigNumber.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Knows nothing of the food itself: three messages and the drop area on its own host drive it. The
// start and the release of a drag open and close the bin, the area scales it, and TrashFood
// carries the coins to be shown.
class TrashContent final : public ItemBase
{
    engine::Ref<engine::Sprite> _Bin;
    engine::Ref<engine::ScaleTween> _TweenScale;
    engine::Ref<engine::Node> _Hint;
    engine::Ref<engine::ClipPlayer> _CompensationAim;
    engine::Ref<engine::Label> _CompensationCoinsLabel;
    FIELDS(_Bin, _TweenScale, _Hint, _CompensationAim, _CompensationCoinsLabel)

    void OnItemInit() override
    {
        auto& area = engine::DropArea::Of(Host());
        area.AddOver([this](engine::Node&) { _TweenScale->PlayForward(); });
        area.AddOut([this](engine::Node&) { _TweenScale->PlayReverse(); });
        On(MessageName::DragFoodStart, [this] { SetOpen(true); });
        On(MessageName::DragFoodRelease, [this] { SetOpen(false); });
        On(MessageName::TrashFood, [this](BigNumber coins) { ShowCoins(coins); });
    }

    // Hint and picture change together, so that they cannot disagree. The native size is taken
    // after the new sprite is set, as it is the size of that sprite; the other way round the bin
    // would keep the measure of the picture before.
    void SetOpen(bool on) const
    {
        _Hint->SetActive(on);
        _Bin->SetSprite(on ? "trash-open" : "trash");
        _Bin->SetNativeSize();
    }

    void ShowCoins(const BigNumber& coins) const
    {
        _CompensationCoinsLabel->SetText(coins.ToString());
        _CompensationAim->Play();
        SoundManager::Instance().PlayAudioClip(AudioClipType::Food_Remove);
    }
};
COMPONENT(TrashContent)

} // namespace

} // namespace game
