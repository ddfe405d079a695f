// The celebration of a new season before the building: a car comes, a ribbon is cut, and the music begins again.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Figure.h"
#include "guide/GuideEventListener.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Nothing here runs until UpgradeSeason arrives; each arrival starts the animation, both figures
// and the sound routine from the same handler, so that picture and sound share one starting point.
class CutSceneContent final : public ItemBase
{
    engine::Ref<engine::ClipPlayer> _Animation;
    engine::Ref<engine::Figure> _CarSkeletonAnim, _RibbonSkeletonAnim;
    FIELDS(_Animation, _CarSkeletonAnim, _RibbonSkeletonAnim)

    void OnItemInit() override
    {
        On(MessageName::UpgradeSeason,
           [this]
           {
               _Animation->Play();
               _CarSkeletonAnim->Initialize();
               _RibbonSkeletonAnim->Initialize();
               StartRoutine(PlaySound());
           });
    }

    // The waits add up: one frame, the first sound, 3.5 s to the second, 1.5 s more to the
    // background music, so about 5 s in all. These times are fixed here and not read from the
    // animation, so a change to its length needs a change here too.
    engine::Routine PlaySound() const
    {
        auto& sounds = SoundManager::Instance();
        co_await engine::NextFrame{};
        sounds.PlayAudioClip(AudioClipType::SeasonUpgrade1);
        co_await engine::Seconds{3.5f};
        sounds.PlayAudioClip(AudioClipType::SeasonUpgrade2);
        co_await engine::Seconds{1.5f};
        sounds.ChangeBGMusicState(true);
        co_await engine::NextFrame{};
        // Sent last, a frame after the music is switched, so the guide starts only when the
        // sequence is through.
        GuideEventListener::Instance().SendTrigger(GuideTrigger::DirectorGuideStart);
    }
};
COMPONENT(CutSceneContent)

} // namespace

} // namespace game
