// The start of the program, whatever shows it.
#pragma once

namespace game
{

// Before the saved game is looked for.
void NameProgram();

// Needs the saved game to be open.
void StartGame();

// What lower parts ask of the running game, and what helps the places of the building.
void ConnectGame();

} // namespace game
