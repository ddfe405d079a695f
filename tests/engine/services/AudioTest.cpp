/*
 * Checks music and sounds with generated files of silence, first without a device and then with
 * SDL's dummy driver, which needs no hardware. Audio is one shared object, so the fixture gives it
 * a folder of its own and clears it again after each test. The mixer plays in real time, so tests
 * poll with Soon, and calls to Update carry requests such as a change of track over to the mixer.
 */
#include "engine/services/Audio.h"

#include <chrono>
#include <thread>

#include <SDL.h>
#include <SDL_mixer.h>

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"

using namespace std::chrono_literals;
using engine::Audio;

namespace
{

// Silence of so many seconds, as a sound file.
std::string Silence(double seconds)
{
    constexpr std::uint32_t rate = 8000;
    // One channel of one byte per sample makes samples and bytes the same number: 0.05 seconds are
    // 400 of each.
    const auto samples = static_cast<std::uint32_t>(seconds * rate);
    std::string file;
    // Appends a number in the byte order of the machine, as many bytes as its type has. The format
    // wants the low byte first, so the types below matter and the machine must be little-endian.
    const auto add = [&file](auto number) { file.append(reinterpret_cast<const char*>(&number), sizeof number); };
    file += "RIFF";
    // The size of all that follows this field: 4 bytes of "WAVE", 24 of the format chunk, 8 of the
    // data header and the samples.
    add(36 + samples);
    file += "WAVEfmt ";
    add(std::uint32_t{16});
    add(std::uint16_t{1}); // plain samples
    add(std::uint16_t{1}); // one channel
    add(rate);
    add(rate);
    add(std::uint16_t{1});
    add(std::uint16_t{8});
    file += "data";
    add(samples);
    // Samples of 8 bits are unsigned, so silence is the middle value 0x80 and not zero.
    return file + std::string(samples, '\x80');
}

class AudioTest : public Scene
{
protected:
    AudioTest()
    {
        folder.Write("Audio/Music.wav", Silence(0.05));
        folder.Write("Audio/Long.wav", Silence(60));
        folder.Write("Audio/Damaged.ogg", "this is no sound");
        engine::Content::Instance().SetRoot(folder.path);
    }
    ~AudioTest() override
    {
        // Leaves the shared object without device, track or remembered sounds, so that the next
        // test begins clean, and gives back the content root before the folder member is
        // destroyed.
        audio.Close();
        audio.SetMusic("");
        audio.TakePlayed();
        engine::Content::Instance().SetRoot(formerRoot);
    }

    template <class F> static bool Soon(const F& holds)
    {
        for (int i = 0; i < 2000 && !holds(); ++i)
            std::this_thread::sleep_for(1ms);
        return holds();
    }

    Folder folder;
    // Member initialisers run before the constructor's body, so this still sees the root that was
    // set before the test.
    std::filesystem::path formerRoot = engine::Content::Instance().Root();
    Audio& audio = Audio::Instance();
};

} // namespace

TEST_F(AudioTest, WithoutADeviceItRemembersWhatWasPlayed)
{
    SDL_setenv("SDL_AUDIODRIVER", "none that exists", 1);
    audio.Open();
    // A missing device is worth a note but is no error.
    EXPECT_EQ(notes.size(), 1u);

    audio.PlayMusic();
    EXPECT_FALSE(audio.IsMusicPlaying());
    audio.SetMusic("Audio/Music");
    EXPECT_FALSE(audio.IsMusicPlaying());
    audio.PlayMusic();
    audio.PlayOnce("Audio/Long");
    audio.PlayOnce("Audio/Missing");
    audio.SetMusic("Audio/Music");
    EXPECT_TRUE(audio.IsMusicPlaying()) << "the same track goes on";
    audio.SetMusic("Audio/Other");
    EXPECT_FALSE(audio.IsMusicPlaying());
    // Sounds are remembered by name, even one that has no file. Music is not in the list, and
    // taking the list empties it.
    EXPECT_EQ(audio.TakePlayed(), (std::vector<std::string>{"Audio/Long", "Audio/Missing"}));
    EXPECT_TRUE(audio.TakePlayed().empty());
    EXPECT_TRUE(errors.empty());
}

TEST_F(AudioTest, MusicGoesOnWhereItWasStopped)
{
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    audio.Open();
    const auto isAt = [this](double seconds)
    {
        audio.Update();
        // During a fade-out the position still belongs to the track that is leaving, so it must
        // not count.
        return Mix_FadingMusic() != MIX_FADING_OUT && Mix_GetMusicPosition(nullptr) >= seconds;
    };
    audio.SetMusic("Audio/Long");
    audio.PlayMusic();
    EXPECT_TRUE(Soon([&] { return isAt(1); }));
    audio.SetMusic("Audio/Music");
    audio.PlayMusic();
    // Music lasts only 0.05 seconds, so a position below 1 shows that Long has given way to it.
    EXPECT_TRUE(Soon([&] { return isAt(0) && !isAt(1); }));
    audio.SetMusic("Audio/Long");
    audio.PlayMusic();
    EXPECT_TRUE(Soon([&] { return isAt(1); }));
    audio.Pause(true);
    EXPECT_TRUE(Soon([] { return !Mix_PlayingMusic(); })) << "it fades";
    audio.Pause(false);
    EXPECT_TRUE(Soon([&] { return isAt(1); }));
    audio.SetMusic("Audio/Music");
    // Lets the change away from Long take effect before Long is asked for again, this time from
    // its beginning.
    audio.Update();
    audio.SetMusic("Audio/Long", true);
    audio.PlayMusic();
    EXPECT_TRUE(Soon([&] { return isAt(0) && !isAt(1); }));
}

TEST_F(AudioTest, SoundsPlayOverRepeatingMusic)
{
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    // Track and play request come before the device is opened and must be kept until it is.
    audio.SetMusic("Audio/Music");
    audio.PlayMusic();
    audio.Open();
    audio.Update();
    EXPECT_TRUE(Mix_PlayingMusic());

    audio.PlayOnce("Audio/Long");
    EXPECT_TRUE(Soon([] { return Mix_Playing(-1) == 1; }));
    EXPECT_TRUE(Soon([&] { // known now, so it starts at once
        audio.PlayOnce("Audio/Long");
        return Mix_Playing(-1) >= 3;
    }));
    // Three times the length of the track, so it can only still be playing if it repeats.
    std::this_thread::sleep_for(150ms);
    EXPECT_TRUE(Mix_PlayingMusic()) << "it begins again at its end";

    audio.StopMusic();
    audio.Update();
    EXPECT_TRUE(Soon([] { return !Mix_PlayingMusic(); })) << "it fades";
    EXPECT_GE(Mix_Playing(-1), 3);

    audio.PlayOnce("Audio/Missing");
    audio.PlayOnce("Audio/Damaged");
    audio.SetMusic("Audio/Damaged");
    audio.PlayMusic();
    audio.Update();
    audio.Update();
    audio.Close();
    // One each for the missing sound, the damaged sound and the damaged music, all of them told by
    // the time Close returns.
    EXPECT_EQ(errors.size(), 3u);
}
