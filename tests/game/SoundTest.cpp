// What is heard, and when.
#include "engine/services/Audio.h"
#include "engine/services/Content.h"
#include "game/Game.h"
#include "ui/SoundManager.h"

namespace game
{

namespace
{

// The audio service keeps the names of what was played, and the tests compare those after calling
// the sound manager. Sound and music have separate switches, both saved; some clips also depend on
// whether the kitchen is shown and on how long ago they were last heard.
class SoundTest : public GameTest
{
protected:
    using Names = std::vector<std::string>;
    Names Heard() { return audio.TakePlayed(); }

    engine::Audio& audio = engine::Audio::Instance();
    SoundManager& sound = SoundManager::Instance();
};

TEST_F(SoundTest, ObeysThePlayer)
{
    // Throws away what the start of the game may have played.
    audio.TakePlayed();
    Enter(SceneId::Event2);
    sound.InitBGM();
    EXPECT_EQ(audio.Music(), "Audio/BGM_2");
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.PlayLevelUpClip(true, false);
    sound.PlayMergeClip(); // the kitchen is not shown
    EXPECT_EQ(Heard(), Names{"Audio/Business_Decorate"});

    sound.ChangeSoundState();
    sound.PlayBtnClip();
    // Opening clips are heard with the sound switched off, unlike the button.
    sound.PlayOpeningGameClip(AudioClipType::OpeningGame_2);
    EXPECT_EQ(Heard(), Names{"Audio/OpeningGame_2"});
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.ChangeMusicState();
    EXPECT_FALSE(audio.IsMusicPlaying());

    Reload(); // both switches were saved
    SoundManager::Instance();
    EXPECT_FALSE(sound.SoundOpen());
    sound.PlayBtnClip(); // the tap that switches them on
    sound.ChangeSoundState();
    EXPECT_EQ(Heard(), Names{});
    sound.ChangeMusicState();
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.ChangeAudioSourceState(false);
    EXPECT_FALSE(audio.IsMusicPlaying());
}

TEST_F(SoundTest, FindsAllThatItPlays)
{
    audio.TakePlayed();
    // BGM is left out, as the music is collected from each town below.
    for (const auto& clip : NamesOf(AudioClipType{}).Members())
        for (int kind = 0; kind < 4 && clip.name != "BGM"; ++kind)
            sound.PlayAudioClip(static_cast<AudioClipType>(clip.value));
    auto names = Heard();
    for (const auto& town : towns)
    {
        Enter(town.Id);
        sound.InitBGM();
        names.push_back(audio.Music());
    }
    sound.SetFilmShown(true);
    names.push_back(audio.Music());
    for (const auto& name : names)
        EXPECT_TRUE(engine::Content::Instance().Find(name, {".ogg", ".wav"})) << name;
}

// Ten calls in little more than a second, each of them from two places at once.
TEST_F(SoundTest, LetsEachSoundRest)
{
    const auto count = [this](const std::function<void()>& play)
    {
        audio.TakePlayed();
        for (int i = 0; i < 10; ++i)
        {
            Frames(1, 0.12f);
            play();
            play();
        }
        return Heard().size();
    };
    // The second call in a frame is dropped. Frames are 0.12 seconds apart, so ten sounds mean one
    // in each frame, four mean every third (frames 1, 4, 7 and 10), and two mean a rest of more
    // than 0.48 seconds.
    EXPECT_EQ(count([this] { sound.PlayElevatorClip(AudioClipType::Elevator_Load); }), 2u);
    // Merging is silent unless the kitchen is shown.
    sound.SetKitchenShown(true);
    EXPECT_EQ(count([this] { sound.PlayMergeClip(); }), 10u);
    EXPECT_EQ(count([this] { sound.PlayEarnCoinsClip(); }), 4u);
    EXPECT_EQ(count([this] { sound.PlayLevelUpClip(false, true); }), 4u);
    EXPECT_EQ(count([this] { sound.PlayLevelUpClip(false, false); }), 10u);
}

} // namespace

} // namespace game
