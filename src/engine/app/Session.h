// One running game, whoever shows it: a window on a screen, or a program that only pretends to have one.
#pragma once

#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>

namespace engine
{

// Thrown by the last frame of a game that could not go on. Whoever shows the game says why and ends.
class GameOver : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// For the game: this frame is the last one.
void GiveUp(std::string reason);

class Session
{
public:
    // Prepares the world and calls the game's own start, which puts its first nodes there. What the start throws goes
    // to the caller: without it there is no game.
    explicit Session(const std::function<void()>& start);

    // One frame; the picture is taken between the updates and the end of the frame. Time that passed without frames
    // (the machine slept, the process was stopped) is a pause that nobody announced: the game hears of it first.
    void Step(float seconds, const std::function<void()>& show = {});

    // The program goes to the background and comes back. What the game wants to keep is on the disk afterwards.
    void Pause(bool on);
    void Quit();

private:
    std::int64_t dayAhead; // milliseconds that the time of day was ahead of the game's time in the last frame
};

} // namespace engine
