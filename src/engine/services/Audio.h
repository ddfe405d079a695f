// The game's sound: one music track that repeats, and any number of short sounds over it. Sounds are named by their
// content path ("Audio/Click"). Without a sound device everything works and nothing is heard.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine
{

class Audio
{
public:
    static Audio& Instance();

    // Starts the sound output of the machine. Until then, and when there is none, the program is silent.
    void Open();
    void Close();
    void Pause(bool on); // while the program is in the background
    void Update();       // each frame; only then is a change of the music heard

    // Another track ends the present one; it sounds with PlayMusic. An empty path takes the music away.
    void SetMusic(std::string_view path, bool anew = false);
    void PlayMusic(); // on from where it was stopped before, unless it is to begin anew
    void StopMusic();
    const std::string& Music() const { return music; }
    bool IsMusicPlaying() const { return musicPlays; }

    void PlayOnce(std::string_view path);
    // The sounds that were played once since the last call; the first thousand, and only while no device is open.
    std::vector<std::string> TakePlayed() { return std::exchange(played, {}); }

private:
    struct Output;

    Audio();

    std::unique_ptr<Output> output;
    std::string music;
    bool musicPlays = false;
    std::vector<std::string> played;
};

} // namespace engine
