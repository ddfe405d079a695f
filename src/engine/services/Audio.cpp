#include "engine/services/Audio.h"

#include <chrono>
#include <future>
#include <map>

#include <SDL.h>
#include <SDL_mixer.h>

#include "engine/core/Log.h"
#include "engine/services/Content.h"

namespace engine
{

namespace
{

constexpr int channels = 64; // more sounds at once can't be told apart
constexpr std::size_t mostRemembered = 1000;
constexpr int fadeTime = 150; // milliseconds until the music has gone, or is back

std::string FileOf(std::string_view path)
{
    const auto file = Content::Instance().Find(path, {".ogg", ".wav"});
    if (!file)
        LogError("there is no sound '{}'", path);
    return file ? file->string() : "";
}

using Sound = std::shared_ptr<Mix_Chunk>;

void Play(const Sound& sound)
{
    if (sound)
        Mix_PlayChannel(-1, sound.get(), 0);
}

} // namespace

// The open device.
struct Audio::Output
{
    ~Output();

    void ChangeMusic(std::string_view wanted);
    void StartMusic();
    void PlayOnce(std::string_view path);

    std::unique_ptr<Mix_Music, void (*)(Mix_Music*)> track{nullptr, Mix_FreeMusic};
    std::string music;                     // the path of the track
    std::map<std::string, double> reached; // seconds, by the tracks that were stopped
    std::map<std::string, std::shared_future<Sound>, std::less<>> sounds;
};

Audio::Output::~Output()
{
    Mix_HaltChannel(-1);
    Mix_HaltMusic();
    track.reset();
    sounds.clear(); // waits for those that are being read
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// One track fades before the next one begins: a cut would tick.
void Audio::Output::ChangeMusic(std::string_view wanted)
{
    const bool isFading = Mix_FadingMusic() == MIX_FADING_OUT;
    if (isFading || (wanted == music && Mix_PlayingMusic()))
        return;
    if (Mix_PlayingMusic())
    {
        reached[music] = Mix_GetMusicPosition(track.get());
        Mix_FadeOutMusic(fadeTime);
    }
    else if (wanted != music || track)
    {
        music = wanted;
        StartMusic();
    }
}

void Audio::Output::StartMusic()
{
    track.reset();
    const auto file = music.empty() ? "" : FileOf(music);
    if (file.empty())
        return;
    const double position = reached[music];
    track.reset(Mix_LoadMUS(file.c_str()));
    if (!track || Mix_FadeInMusicPos(track.get(), -1, position > 0 ? fadeTime : 0, position) != 0)
    {
        LogError("the music '{}' can't be played: {}", music, Mix_GetError());
        track.reset();
    }
}

void Audio::Output::PlayOnce(std::string_view path)
{
    const auto known = sounds.find(path);
    if (known != sounds.end())
    {
        // While it is still being read its first run has not begun either: one is enough.
        if (known->second.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
            Play(known->second.get());
        return;
    }
    // A long sound takes longer to unpack than a frame lasts.
    const auto load = [file = FileOf(path)]
    {
        Sound sound(file.empty() ? nullptr : Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
        if (!sound && !file.empty())
            LogError("the sound {} can't be read: {}", file, Mix_GetError());
        Play(sound);
        SDL_TLSCleanup(); // an error text would stay behind with the thread
        return sound;
    };
    sounds.emplace(path, std::async(std::launch::async, load));
}

Audio& Audio::Instance()
{
    static auto* audio = new Audio;
    return *audio;
}

Audio::Audio() = default;

void Audio::Open()
{
    if (output)
        return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0)
    {
        LogInfo("there is no sound: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    Mix_Init(MIX_INIT_OGG);
    // The library chooses how to convert at the first sound. Two that are read at once would do so against each other.
    SDL_AudioCVT first;
    SDL_BuildAudioCVT(&first, AUDIO_S16SYS, 1, 44100, AUDIO_S16SYS, 2, 44100);
    Mix_AllocateChannels(channels);
    output = std::make_unique<Output>();
}

void Audio::Close()
{
    output = nullptr;
}

void Audio::Pause(bool on)
{
    if (!output)
        return;
    if (on)
        output->ChangeMusic(""); // the next frame brings it back
    on ? Mix_Pause(-1) : Mix_Resume(-1);
}

void Audio::SetMusic(std::string_view path, bool anew)
{
    if (path == music)
        return;
    StopMusic();
    music = path;
    if (anew && output)
        output->reached.erase(music);
}

void Audio::PlayMusic()
{
    musicPlays = !music.empty();
}

void Audio::StopMusic()
{
    musicPlays = false;
}

void Audio::Update()
{
    if (output)
        output->ChangeMusic(musicPlays ? std::string_view(music) : "");
}

void Audio::PlayOnce(std::string_view path)
{
    if (output)
        output->PlayOnce(path);
    else if (played.size() < mostRemembered) // a silent machine may play for months
        played.emplace_back(path);
}

} // namespace engine
