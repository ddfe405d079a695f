/*
 * Decides whether clips and music are heard and passes them on to the audio engine. The settings
 * musicOpen and soundOpen are read at the start and saved at each switch, while audioSourceState
 * and bgMusicState are set from outside and not saved. Changes that concern the music end in
 * UpdateMusic, which weighs the three music switches together.
 */
#include "game/state/SoundManager.h"

#include "engine/core/World.h"
#include "engine/services/Audio.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/ResourceUtil.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/ThemeUtil.h"

namespace game
{

SoundManager::SoundManager()
    : musicOpen(CommonDataHandle::Instance().MusicOpen.Get()),
      soundOpen(CommonDataHandle::Instance().SoundOpen.Get())
{
}

// Tests no switch, so a direct call sounds even when sounds are off; PlayAudioClip is the way that
// respects them.
void SoundManager::PlayOpeningGameClip(AudioClipType clip) const
{
    engine::Audio::Instance().PlayOnce(ResourceUtil::GetAudioClip(engine::NameOf(clip)));
}

void SoundManager::PlayAudioClip(AudioClipType clip) const
{
    if (audioSourceState && soundOpen)
        PlayOpeningGameClip(clip);
}

void SoundManager::PlayLevelUpClip(bool toMilestone) const
{
    PlayAudioClip(toMilestone ? AudioClipType::Business_Decorate : AudioClipType::Business_Upgrade);
}

void SoundManager::PlayKitchenClip(AudioClipType clip) const
{
    if (KitchenViewUtil::KitchenShown())
        PlayAudioClip(clip);
}

void SoundManager::PlayElevatorClip(AudioClipType clip)
{
    constexpr float pause = 0.5f;
    const float now = engine::World::Instance().Time().Now();
    if (now - lastElevatorClipTime < pause)
        return;
    // Noted before the kitchen is looked at, so a call that stays silent also holds off the next.
    // Of calls at 10.0, 10.3 and 10.5 the first and the third get through.
    lastElevatorClipTime = now;
    if (!KitchenViewUtil::KitchenShown())
        PlayAudioClip(clip);
}

void SoundManager::InitBGM() const
{
    const auto clip = fmt::format("{}_{}", engine::NameOf(AudioClipType::BGM), ThemeUtil::ThemeId());
    engine::Audio::Instance().SetMusic(ResourceUtil::GetAudioClip(clip));
    // Setting the clip does not decide whether it plays; the switches do.
    UpdateMusic();
}

void SoundManager::UpdateMusic() const
{
    if (audioSourceState && bgMusicState && musicOpen)
        engine::Audio::Instance().PlayMusic();
    else
        engine::Audio::Instance().StopMusic();
}

void SoundManager::ChangeAudioSourceState(bool on)
{
    audioSourceState = on;
    UpdateMusic();
}

void SoundManager::ChangeBGMusicState(bool on)
{
    bgMusicState = on;
    UpdateMusic();
}

void SoundManager::ChangeMusicState()
{
    musicOpen = !musicOpen;
    CommonDataHandle::Instance().MusicOpen.Set(musicOpen);
    UpdateMusic();
}

void SoundManager::ChangeSoundState()
{
    // The engine needs no word of this, since PlayAudioClip reads the flag before the next clip.
    // One that already sounds is not stopped here.
    soundOpen = !soundOpen;
    CommonDataHandle::Instance().SoundOpen.Set(soundOpen);
}

} // namespace game
