// The time of day of the game: the device's, in UTC, taken once a frame, so that everything that happens in a frame
// happens at one moment. Countdowns and time stamps read it here, and what runs out ends here.
#pragma once

#include <cstdint>
#include <functional>

namespace game
{

namespace TimeManager
{

std::int64_t CurrentUtcMilliSeconds();
std::int64_t CurrentUtcSeconds();

void UpdateTime(); // once a frame, before all else

} // namespace TimeManager

// Does something in each second of the game's time, as long as it lives; once after a stall:
//
//     EverySecond tick{[this] { UpdateTime(); }}; // a member of the manager whose time runs out
class EverySecond
{
public:
    explicit EverySecond(std::function<void()> action);
    ~EverySecond();
    EverySecond(const EverySecond&) = delete;
    EverySecond& operator=(const EverySecond&) = delete;

private:
    friend void TimeManager::UpdateTime();

    std::function<void()> action;
};

} // namespace game
