/*
 * Decides whether a sound or the music is heard, and under which name its clip is looked up. Most
 * sounds go through Play, which checks the pause, the place and the switches in that order.
 * Changes that bear on the music end in UpdateMusic, which weighs the player's switch and the two
 * temporary ones together.
 */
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

// What is heard all day long comes in several kinds, one after the other: "Elevator_Load", "Elevator_Load_2", …
unsigned KindsOf(AudioClipType clip)
{
    using enum AudioClipType;
    return clip == Elevator_Load || clip == Elevator_Unload || clip == Business_Upgrade ? 4 : 1;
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

void SoundManager::Play(AudioClipType clip, bool isHere, float pause)
{
    const double now = engine::Now();
    // The first call enters the present time, which would give a gap of 0 and look like a repeat;
    // isFirst lets it through.
    const auto [last, isFirst] = lastTimes.try_emplace(clip, now);
    if (!isFirst && now - last->second < pause)
        return;
    // Refused repeats do not renew the time, or a steady stream would fall silent after its first
    // sound. With a pause of 0.25 and a call every 0.1 seconds, those at 0, 0.3 and 0.6 pass.
    last->second = now;
    if (!isHere || !audioSourceState || !soundOpen || filmShown)
        return;
    auto name = engine::NameOf(clip);
    // Counts only what is heard, so no kind is skipped. Elevator_Load runs through the plain name,
    // "_2", "_3" and "_4", then starts again; a sound of one kind always keeps its plain name.
    if (const auto kind = counts[clip]++ % KindsOf(clip); kind > 0)
        name += fmt::format("_{}", kind + 1);
    engine::Audio::Instance().PlayOnce(ResourceUtil::GetAudioClip(name));
}

void SoundManager::PlayLevelUpClip(bool toMilestone, bool isHeld)
{
    if (toMilestone)
        PlayAudioClip(AudioClipType::Business_Decorate);
    else
        Play(AudioClipType::Business_Upgrade, true, isHeld ? 0.25f : 0.1f);
}

void SoundManager::PlayEarnCoinsClip()
{
    Play(AudioClipType::Elevator_Unload, kitchenShown, 0.3f); // a full tray earns all the time
}

void SoundManager::PlayElevatorClip(AudioClipType clip)
{
    Play(clip, !kitchenShown, 0.5f);
}

void SoundManager::InitBGM() const
{
    // Theme "1" gives "BGM_1", and a film gives "BGM_Film" on every map.
    const auto place = filmShown ? "Film" : ThemeUtil::ThemeId();
    const auto clip = fmt::format("{}_{}", engine::NameOf(AudioClipType::BGM), place);
    engine::Audio::Instance().SetMusic(ResourceUtil::GetAudioClip(clip), filmShown); // it fits the pictures
    UpdateMusic();
}

void SoundManager::SetFilmShown(bool on)
{
    // Must be set before InitBGM, which chooses the clip by it; switching it off brings back the
    // map's music the same way.
    filmShown = on;
    InitBGM();
}

void SoundManager::UpdateMusic() const
{
    // All three must agree, so ending a temporary silence does not start music that the player has
    // switched off.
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
    // Nothing else to update: Play reads the switch at the next sound.
    soundOpen = !soundOpen;
    CommonDataHandle::Instance().SoundOpen.Set(soundOpen);
}

} // namespace game
