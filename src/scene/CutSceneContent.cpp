#include "scene/CutSceneContent.h"

#include "engine/core/Templates.h"
#include "game/state/SoundManager.h"
#include "guide/GuideEventListener.h"

namespace game
{

namespace
{

const engine::ComponentType<CutSceneContent> cutSceneContent("CutSceneContent");

} // namespace

void CutSceneContent::Bind(engine::Fields& fields)
{
    fields("_Animation", _Animation)("_CarSkeletonAnim", _CarSkeletonAnim)("_RibbonSkeletonAnim", _RibbonSkeletonAnim);
}

void CutSceneContent::HandleMessage(const MessageBody&)
{
    _Animation->Play();
    _CarSkeletonAnim->Initialize();
    _RibbonSkeletonAnim->Initialize();
    StartRoutine(PlaySound());
}

engine::Routine CutSceneContent::PlaySound() const
{
    auto& sounds = SoundManager::Instance();
    co_await engine::NextFrame{};
    sounds.PlayAudioClip(AudioClipType::SeasonUpgrade1);
    co_await engine::Seconds{3.5f};
    sounds.PlayAudioClip(AudioClipType::SeasonUpgrade2);
    co_await engine::Seconds{1.5f};
    sounds.ChangeBGMusicState(true);
    co_await engine::NextFrame{};
    GuideEventListener::Instance().SendTrigger(GuideTrigger::DirectorGuideStart);
}

} // namespace game
