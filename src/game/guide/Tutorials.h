// The tutorials of the game: when each begins, what its steps wait for, and what they pay. Their words and lights stand
// in the table "Guide_Step".
#pragma once

#include "guide/Tutorial.h"

namespace game
{

std::vector<Tutorial> AllTutorials();

void StartTutorials(); // at the start of the game
void WelcomePlayer();  // who has just come to a town

} // namespace game
