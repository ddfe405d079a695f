// The music of the map in play and all sounds of the game, as far as the player wants to hear them.
#pragma once

#include <map>

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"

namespace game
{

// Each is the name of a sound; "BGM" is followed by the theme, or by "Film".
NAMED_ENUM(AudioClipType, BGM, OpeningGame_1, OpeningGame_2, OpeningGame_3, Click, Business_Decorate, Business_Unlock,
           Business_Upgrade, Buy_Diamond, Elevator_Load, Elevator_Unload, Food_Buy, Food_Exchange, Food_Merge,
           Food_Remove, Food_Unlock, Reward_Earn, Reward_PopUp, FoodPositionUnlock, GetFunction, IncomeFunction,
           OpenBox, OpenBoxCard, RandomBoxAppear, SeasonUpgrade, SeasonUpgrade1, SeasonUpgrade2, SkipFunction, Upgrade,
           Earn_Coin)

class SoundManager : public Singleton<SoundManager>
{
public:
    SoundManager();

    void PlayAudioClip(AudioClipType clip) { Play(clip, true); }
    void PlayBtnClip() { PlayAudioClip(AudioClipType::Click); }
    void PlayCloseClip() { PlayAudioClip(AudioClipType::Click); }
    void PlayEarnRewardSound() { PlayAudioClip(AudioClipType::Reward_Earn); }
    void PlayLevelUpClip(bool toMilestone, bool isHeld); // a held button buys faster than it is heard
    void PlayOpeningGameClip(AudioClipType clip) const;  // whatever the player has switched off

    // Heard only while the kitchen is shown, which says so.
    void SetKitchenShown(bool on) { kitchenShown = on; }
    void PlayEarnCoinsClip();
    void PlayMergeClip() { Play(AudioClipType::Food_Merge, kitchenShown); }
    void PlayBuyFoodClip() { Play(AudioClipType::Food_Buy, kitchenShown); }

    // Heard only while the building is.
    void PlayElevatorClip(AudioClipType clip);

    void InitBGM() const; // the music of the map in play, for its main window

    // A film of the house: its music is all that is heard.
    void SetFilmShown(bool on);

    // What others silence for a while: everything, or the music.
    void ChangeAudioSourceState(bool on);
    void ChangeBGMusicState(bool on);

    // The player's switches; saved.
    bool MusicOpen() const { return musicOpen; }
    bool SoundOpen() const { return soundOpen; }
    void ChangeMusicState();
    void ChangeSoundState();

private:
    // The same sound begins again after this pause, in seconds. At once it would only be too loud.
    void Play(AudioClipType clip, bool isHere, float pause = 0.06f);
    void UpdateMusic() const;

    bool musicOpen;
    bool soundOpen;
    bool bgMusicState = true;
    bool audioSourceState = true;
    bool kitchenShown = false;
    bool filmShown = false;
    std::map<AudioClipType, double> lastTimes; // of each sound, heard or not
    std::map<AudioClipType, unsigned> counts;  // how often each was heard
};

} // namespace game
