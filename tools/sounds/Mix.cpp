/*
 * Makes a finished sound from a score and measures peaks and loudness. Perform adds up the notes
 * in two channels and lets the room ring if there is one. A loop is then folded to its length and
 * keeps both channels, while any other sound is joined into one and trimmed. The gain comes last,
 * because the steps before it change how loud the sound is.
 */
#include "Mix.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <utility>

#include "Maths.h"
#include "Room.h"

namespace sounds
{
namespace
{

void Add(Sound& sound, const Note& note)
{
    const auto samples = Play(note);
    const auto start = static_cast<std::size_t>(note.start * rate);
    for (const int side : {0, 1})
    {
        auto& channel = sound[side];
        // Grows as needed, so notes may come in any order, and both channels stay equally long.
        channel.resize(std::max(channel.size(), start + samples.size()));
        // The squares of both shares add up to 1, so a note has the same power wherever it is:
        // 0.707 on each side in the middle, 0 and 1 at the far right.
        const double share = std::sqrt((1 + (side == 0 ? -note.side : note.side)) / 2);
        for (std::size_t i = 0; i < samples.size(); ++i)
            channel[start + i] += samples[i] * share;
    }
}

void Fold(Channel& channel, std::size_t length)
{
    channel.resize(std::max(channel.size(), length));
    // What rings on past the end is added to the beginning, so that the loop closes without a gap:
    // with a length of 100, sample 230 lands on 30.
    for (auto i = length; i < channel.size(); ++i)
        channel[i % length] += channel[i];
    channel.resize(length);
}

void Join(Sound& sound)
{
    for (std::size_t i = 0; i < sound[0].size(); ++i)
        sound[0][i] = (sound[0][i] + sound[1][i]) / 2;
    sound.resize(1);
}

// Cuts off what is too quiet to be heard; the last of the rest fades.
void Trim(Channel& channel)
{
    const double quiet = PeakOf(channel) * Decibels(-50);
    // Searched from the back, so base() is the place just after the last audible sample. In utter
    // silence nothing is found and the channel ends up empty.
    const auto last = std::find_if(channel.rbegin(), channel.rend(), [&](double x) { return std::abs(x) > quiet; });
    channel.erase(last.base(), channel.end());
    // At most 2205 samples, a twentieth of a second; the very last one becomes 0.
    const auto fade = std::min<std::size_t>(channel.size(), rate / 20);
    for (std::size_t i = 0; i < fade; ++i)
        channel[channel.size() - 1 - i] *= static_cast<double>(i) / static_cast<double>(fade);
}

// A filter with two poles: in, in before, in before that, out before, out before that.
Channel Filter(const Channel& in, const std::array<double, 5>& f)
{
    Channel out(in.size());
    double in1 = 0, in2 = 0, out1 = 0, out2 = 0;
    for (std::size_t i = 0; i < in.size(); ++i)
    {
        out[i] = f[0] * in[i] + f[1] * in1 + f[2] * in2 - f[3] * out1 - f[4] * out2;
        // Moves the memory on by one sample: exchange stores the new value and hands back the old
        // one.
        in2 = std::exchange(in1, in[i]);
        out2 = std::exchange(out1, out[i]);
    }
    return out;
}

// As ears weigh it (ITU-R BS.1770, for this rate): deep notes count for little, high ones for more.
Channel AsHeard(const Channel& channel)
{
    return Filter(Filter(channel, {1.5308412300503478, -2.6509799951547297, 1.169079079921587, -1.6636551132560204,
                                   0.7125954280732254}),
                  {1, -2, 1, -1.989169673629796, 0.9891990357870393});
}

} // namespace

double PeakOf(const Channel& channel)
{
    return std::accumulate(channel.begin(), channel.end(), 0.0,
                           [](double peak, double value) { return std::max(peak, std::abs(value)); });
}

double LoudnessOf(const Sound& sound, bool onTheWhole)
{
    constexpr std::size_t moment = rate * 2 / 5; // ears need this long to take in how loud a sound is
    const auto window = onTheWhole ? sound[0].size() : moment;
    std::vector<double> power(sound[0].size() + moment);
    for (const auto& channel : sound)
    {
        const auto heard = AsHeard(channel);
        // A single channel counts twice, as if it came from both sides.
        for (std::size_t i = 0; i < heard.size(); ++i)
            power[i] += heard[i] * heard[i] * 2 / static_cast<double>(sound.size());
    }
    double sum = 0, most = 0;
    for (std::size_t i = 0; i < power.size(); ++i)
    {
        // A running sum: the newest sample enters and the one a window ago leaves. If the window
        // is the whole sound, the largest sum is that of all samples.
        sum += power[i] - (i >= window ? power[i - window] : 0);
        most = std::max(most, sum);
    }
    // The sum is divided by the full window even if the sound is shorter: one of 0.1 s has its
    // power spread over 0.4 s.
    return std::sqrt(most / static_cast<double>(window)) * Decibels(-0.691);
}

Sound Perform(const Score& score)
{
    Sound sound(2);
    for (const auto& note : score.notes)
        Add(sound, note);
    if (score.room > 0)
    {
        // Silence at the end, into which the room can ring.
        for (auto& channel : sound)
            channel.resize(channel.size() + static_cast<std::size_t>(score.roomSeconds * rate));
        AddRoom(sound[0], sound[1], score.room, score.roomSeconds);
    }
    if (score.loops)
        for (auto& channel : sound)
            Fold(channel, static_cast<std::size_t>(score.length * rate));
    else
    {
        Join(sound);
        Trim(sound[0]);
    }
    // A loop is measured as a whole, any other sound by its loudest moment. For a wanted -20
    // decibels, which is 0.1, and a measured 0.2, the gain is 0.5.
    const double gain = Decibels(score.loudness) / LoudnessOf(sound, score.loops);
    for (auto& channel : sound)
        for (auto& value : channel)
            value *= gain;
    return sound;
}

} // namespace sounds
