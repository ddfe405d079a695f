// What is heard, and when.
#include "engine/services/Audio.h"
#include "game/Game.h"
#include "ui/SoundManager.h"

namespace game
{

namespace
{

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
    audio.TakePlayed();
    Enter(SceneId::Event2);
    sound.InitBGM();
    EXPECT_EQ(audio.Music(), "Audio/BGM_2");
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.PlayLevelUpClip(true);
    sound.PlayMergeClip(); // the kitchen is not shown
    EXPECT_EQ(Heard(), Names{"Audio/Business_Decorate"});

    sound.ChangeSoundState();
    sound.PlayBtnClip();
    sound.PlayOpeningGameClip(AudioClipType::OpeningGame_2);
    EXPECT_EQ(Heard(), Names{"Audio/OpeningGame_2"});
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.ChangeMusicState();
    EXPECT_FALSE(audio.IsMusicPlaying());

    Reload(); // both switches were saved
    SoundManager::Instance();
    EXPECT_FALSE(sound.SoundOpen());
    sound.ChangeMusicState();
    EXPECT_TRUE(audio.IsMusicPlaying());
    sound.ChangeAudioSourceState(false);
    EXPECT_FALSE(audio.IsMusicPlaying());
}

TEST_F(SoundTest, LetsTheElevatorRest)
{
    for (const float pause : {0.6f, 0.4f, 0.2f, 0.2f})
    {
        Frames(1, pause);
        sound.PlayElevatorClip(AudioClipType::Elevator_Load);
    }
    EXPECT_EQ(Heard().size(), 2u);
}

} // namespace

} // namespace game
