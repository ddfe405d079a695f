// How a note sounds: tones and noise that fade, under one envelope.
#pragma once

#include <vector>

namespace sounds
{

struct Instrument
{
    // Its overtones are whole multiples: the higher, the weaker and the sooner gone.
    struct Tone
    {
        double ratio, strength, seconds;
        double overtones; // how strong the first of them is beside the tone
    };
    struct Noise
    {
        double strength, seconds, from, to; // the middle of its band, Hertz
    };

    std::vector<Tone> tones;
    std::vector<Noise> noises;
    double attack = 0.002;
    double damp = 0;  // how long a note still sounds when its length is over; 0: it always rings to its end
    double strum = 0; // how long after one another the notes of a chord begin
    double bend = 0, bendSeconds = 0.1; // semitones from which the pitch comes
    double vibrato = 0, vibratoSpeed = 5;
};

struct Note
{
    Instrument instrument;
    double start, length; // seconds
    double pitch;         // semitones above middle C
    double slide = 0;     // semitones from which it slides to its pitch
    double strength = 1;
    double side = 0; // -1 left … 1 right
    unsigned seed = 1;
};

std::vector<double> Play(const Note& note);

} // namespace sounds
