#include "ui/SoundManager.h"

#include "engine/core/World.h"
#include "engine/services/Audio.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

namespace
{

// Since the last time that it had.
bool HasPassed(float pause, double& since)
{
    const double now = engine::Now();
    if (now - since < pause)
        return false;
    since = now;
    return true;
}

} // namespace

SoundManager::SoundManager()
    : musicOpen(CommonDataHandle::Instance().MusicOpen.Get()),
      soundOpen(CommonDataHandle::Instance().SoundOpen.Get())
{
}

void SoundManager::PlayOpeningGameClip(AudioClipType clip) const
{
    engine::Audio::Instance().PlayOnce(ResourceUtil::GetAudioClip(engine::NameOf(clip)));
}

void SoundManager::PlayAudioClip(AudioClipType clip) const
{
    if (audioSourceState && soundOpen && !filmShown)
        PlayOpeningGameClip(clip);
}

void SoundManager::PlayLevelUpClip(bool toMilestone)
{
    if (toMilestone)
        PlayAudioClip(AudioClipType::Business_Decorate);
    else if (HasPassed(0.25f, lastLevelUpClipTime)) // a held button buys faster than that
        PlayAudioClip(AudioClipType::Business_Upgrade);
}

void SoundManager::PlayKitchenClip(AudioClipType clip) const
{
    if (kitchenShown)
        PlayAudioClip(clip);
}

void SoundManager::PlayElevatorClip(AudioClipType clip)
{
    if (HasPassed(0.5f, lastElevatorClipTime) && !kitchenShown)
        PlayAudioClip(clip);
}

void SoundManager::InitBGM() const
{
    const auto place = filmShown ? "Film" : ThemeUtil::ThemeId();
    const auto clip = fmt::format("{}_{}", engine::NameOf(AudioClipType::BGM), place);
    engine::Audio::Instance().SetMusic(ResourceUtil::GetAudioClip(clip));
    UpdateMusic();
}

void SoundManager::SetFilmShown(bool on)
{
    filmShown = on;
    InitBGM();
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
    soundOpen = !soundOpen;
    CommonDataHandle::Instance().SoundOpen.Set(soundOpen);
}

} // namespace game
