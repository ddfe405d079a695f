// The start of the program, whatever shows it.
#pragma once

namespace game
{

// Before the saved game is looked for.
void NameProgram();

// Needs the saved game to be open.
void StartGame();

} // namespace game
