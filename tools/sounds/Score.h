// A sound as its description tells it: which notes, when, how loud, in what room.
//
//     loudness feast            its kind, from Loudness.txt
//     step 0.08                 seconds of one step
//     room 0.2 1.5              strength and seconds of the echo
//     kalimba  C5 - (E5) G5!    an instrument or a voice, then one word a step:
//
// C5 F#4 Bb3   a note        C4+E4   several at once      D5>E5   slides from D5 to E5     x   middle C, for drums
// (C5) soft    C5! strong    -       held on              .       silence                  |   stands between bars
//
// Longer pieces also have
//     loop                              its end runs on into its beginning
//     bar 8                             steps
//     swing 0.1                         every second step is late by this part of a step
//     loose 0.01                        notes are late by up to so many seconds
//     voice tune kalimba 0.8 -0.3       instrument, strength, side from -1 (left) to 1
//     chord C  C3 G3 E4                 its notes are then called 1 2 3 …
//     section A                         what follows, until the next one
//     chords C F G C                    one a bar
//     guitar 1 . 3 2 ...                repeated until the section ends
//     order A A B A                     without it the sections follow one another
#pragma once

#include "Orchestra.h"

namespace sounds
{

struct Score
{
    Score(const bake::fs::path& file, const Orchestra& orchestra);

    double loudness = 0; // decibels
    bool loops = false;
    double room = 0, roomSeconds = 1;
    double length = 0; // seconds, without what still rings
    std::vector<Note> notes;
};

} // namespace sounds
