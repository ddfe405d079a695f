// The game without a screen, for scripts and for people who want to see what it does.
#include "engine/app/Drive.h"
#include "game/maps/GameValues.h"
#include "game/maps/StartGame.h"

int main(int argc, char** argv)
{
    game::AddGameValues(); // for --help
    return engine::Drive::Main(argc, argv, game::StartGame);
}
