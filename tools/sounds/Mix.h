// From a score to samples: all notes played in their room, at the loudness that the score asks for.
#pragma once

#include "Score.h"

namespace sounds
{

using Channel = std::vector<double>;
using Sound = std::vector<Channel>; // left and right, or one for both

// A looping sound is exactly as long as its score, and what still rings at its end is heard at its beginning. Any other
// ends when it has faded, and has one channel.
Sound Perform(const Score& score);

// How loud ears find it, 1 being the loudest that can be stored: on the whole, or where it is loudest.
double LoudnessOf(const Sound& sound, bool onTheWhole);

double PeakOf(const Channel& channel);

} // namespace sounds
