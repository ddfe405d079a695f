/*
 * Turns one note into samples of a single channel. Play sizes the buffer by LengthOf, lets RingAll
 * and Hiss add each tone and noise to it, and lays one envelope over the sum. PitchCurve gives a
 * factor for each block of samples, and Ring holds it until the next block. Chance comes from the
 * note's seed alone, so the same note gives the same samples.
 */
#include "Instrument.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Maths.h"

namespace sounds
{
namespace
{

constexpr double middleC = 261.6255653;
constexpr double bright = 5000; // Hertz; what lies above is harsh and gets ever weaker
constexpr double highest = 9000;
constexpr double inaudible = 0.0002;
constexpr double slideSeconds = 0.09;
constexpr std::size_t block = 64; // samples between two looks at the pitch

// Rises from 0 to 1 and is level at both ends, so whatever it steers starts and stops without a
// kink. Outside that range it stays at 0 or 1; a quarter of the way gives 0.15625.
double Smooth(double part)
{
    part = std::clamp(part, 0.0, 1.0);
    return part * part * (3 - 2 * part);
}

// High notes fade sooner, as on a real instrument.
double FadeTime(const Note& note, double seconds)
{
    // Two octaves up, at pitch 24, the time is halved; two octaves down it is doubled.
    return seconds * PowerOfTwo(-note.pitch / 24);
}

double LengthOf(const Note& note)
{
    const auto& instrument = note.instrument;
    double longest = 0;
    for (const auto& tone : instrument.tones)
        longest = std::max(longest, FadeTime(note, tone.seconds));
    for (const auto& noise : instrument.noises)
        longest = std::max(longest, noise.seconds);
    // Without damp the note's own length has no effect. With a tone of 2 s, a length of 0.5 and a
    // damp of 0.1, the result is 0.6 s.
    return instrument.damp > 0 ? std::min(longest, note.length + instrument.damp) : longest;
}

// The pitch at each block, as a factor of middle C.
std::vector<double> PitchCurve(const Note& note, std::size_t samples)
{
    const auto& instrument = note.instrument;
    // One more than the full blocks, for the samples left over: 100 samples need entries 0 and 1.
    std::vector<double> curve(samples / block + 1);
    for (std::size_t i = 0; i < curve.size(); ++i)
    {
        const double time = static_cast<double>(i * block) / rate;
        // Bend and slide start in full and shrink to nothing. Vibrato sets in after 0.15 s and is
        // at full width after 0.65 s.
        const double away = instrument.bend * (1 - Smooth(time / instrument.bendSeconds)) +
                            note.slide * (1 - Smooth(time / slideSeconds)) +
                            instrument.vibrato * Smooth(time * 2 - 0.3) * Sine(time * instrument.vibratoSpeed);
        curve[i] = Semitones(note.pitch + away);
    }
    return curve;
}

// A sine is the height of a point that runs around a shrinking circle.
void Ring(std::vector<double>& sound, const std::vector<double>& curve, double ratio, double strength, double fading)
{
    // The point starts at height 0, so the tone begins without a click. It is carried over from
    // block to block, so a change of pitch bends the wave but doesn't break it.
    double x = strength, y = 0;
    for (std::size_t start = 0; start < sound.size() && strength > inaudible; start += block)
    {
        const double turns = middleC * curve[start / block] * ratio / rate;
        // A quarter turn ahead, the sine is a cosine. Fading is part of both factors, so each step
        // turns the point and shrinks its circle at once.
        const double across = fading * Sine(turns + 0.25), up = fading * Sine(turns);
        const auto end = std::min(start + block, sound.size());
        for (auto i = start; i < end; ++i)
        {
            sound[i] += y;
            const double next = x * across - y * up;
            y = x * up + y * across;
            x = next;
            // Follows the radius of the circle, only to tell when to stop.
            strength *= fading;
        }
    }
}

void RingAll(std::vector<double>& sound, const Note& note, const Instrument::Tone& tone)
{
    const auto curve = PitchCurve(note, sound.size());
    const double frequency = middleC * Semitones(note.pitch) * tone.ratio;
    const double overtones = tone.overtones * (0.7 + 0.3 * std::min(note.strength, 1.0)); // soft notes are rounder
    // Stops below the highest frequency: a tone of 440 Hz gets n up to 20, which is 8800 Hz. Bend
    // and vibrato are not counted here.
    for (int n = 1; frequency * n < highest && (n == 1 || overtones > 0); ++n)
    {
        // Less and less of them, but unevenly: a string is touched at one place.
        const double share = n == 1 ? 1 : overtones * 2.9 * std::abs(Sine(n * 0.11)) / (n * std::sqrt(n));
        // Divides by 1.25 at 2500 Hz and by 2 at 5000.
        const double softness = 1 + frequency * n / bright * (frequency * n / bright);
        // The tone itself keeps its full time, n = 3 has half of it.
        const double seconds = FadeTime(note, tone.seconds) * 2 / (1 + n);
        Ring(sound, curve, tone.ratio * n, tone.strength * note.strength * share / softness, Fading(seconds));
    }
}

// Lets a band of two octaves or so through.
class Band
{
public:
    // Changes only the factors, not what the filter remembers, so it can be tuned anew in the
    // middle of a sound. The quotient is a tangent, which holds for frequencies below half the
    // rate.
    void Set(double frequency)
    {
        const double turns = frequency / rate / 2;
        const double g = Sine(turns) / Sine(turns + 0.25);
        first = 1 / (1 + g * (g + 1));
        second = g * first;
        third = g * second;
    }

    double operator()(double in)
    {
        const double rest = in - low;
        const double out = first * band + second * rest;
        const double lowOut = low + second * band + third * rest;
        // Both are the memory for the next sample, so samples must come in order, and each filter
        // in a chain needs a Band of its own.
        band = 2 * out - band;
        low = 2 * lowOut - low;
        return out;
    }

private:
    double first = 0, second = 0, third = 0, band = 0, low = 0;
};

void Hiss(std::vector<double>& sound, const Note& note, const Instrument::Noise& noise)
{
    // The standard fixes the numbers of this generator, while those of its distributions may
    // differ between libraries; hence the scaling by hand below.
    std::minstd_rand random(note.seed);
    Band one, two;
    double strength = noise.strength * note.strength;
    const double fading = Fading(noise.seconds);
    double broad = 1; // a deep band is narrow and would be too quiet
    for (std::size_t i = 0; i < sound.size() && strength > inaudible; ++i, strength *= fading)
    {
        if (i % block == 0)
        {
            // The band wanders from one frequency to the other within noise.seconds and then stays
            // there.
            const double part = std::min(static_cast<double>(i) / rate / noise.seconds, 1.0);
            const double frequency = std::min(noise.from + (noise.to - noise.from) * part, highest);
            one.Set(frequency);
            two.Set(frequency);
            // The power let through grows with the frequency, so its root evens it out: at 441 Hz
            // the factor is 10.
            broad = std::sqrt(rate / frequency);
        }
        const double white = static_cast<double>(random()) / (random.max() / 2.0) - 1;
        sound[i] += strength * broad * two(one(white));
    }
}

} // namespace

std::vector<double> Play(const Note& note)
{
    const auto& instrument = note.instrument;
    const double length = LengthOf(note);
    std::vector<double> sound(static_cast<std::size_t>(length * rate));
    for (const auto& tone : instrument.tones)
        RingAll(sound, note, tone);
    for (const auto& noise : instrument.noises)
        Hiss(sound, note, noise);

    // The lower limits prevent a division by zero, and even a note without damp fades over its
    // last 0.01 s instead of breaking off.
    const double attack = std::max(instrument.attack, 0.0005);
    const double damp = std::max(instrument.damp, 0.01);
    for (std::size_t i = 0; i < sound.size(); ++i)
    {
        const double time = static_cast<double>(i) / rate;
        sound[i] *= Smooth(time / attack) * Smooth((length - time) / damp);
    }
    return sound;
}

} // namespace sounds
