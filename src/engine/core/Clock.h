// The game's time. One value holds for a whole frame, so everything that happens in a frame happens at one moment.
#pragma once

#include <cstdint>

namespace engine
{

class Clock
{
public:
    static constexpr float fixedStep = 0.02f;
    static constexpr int mostFixedSteps = 5;

    // Seconds since the start, above 0 from the first frame on; stands still while the program is in the background.
    // Who keeps a moment keeps a double: after some days a float is too coarse for a frame. What lies between two
    // moments may be a float.
    double Now() const { return now; }
    float Since(double moment) const { return static_cast<float>(now - moment); }
    float Delta() const { return delta; }
    std::uint64_t Frame() const { return frame; }

    // Milliseconds since 1970. A driven clock goes with the game's time, an ordinary one is the machine's.
    std::int64_t UtcMilliseconds() const;
    void DriveUtc(std::int64_t milliseconds);

    // Starts the next frame; returns how many fixed steps are due in it.
    int Advance(float seconds);

private:
    double now = 0;
    double fixedDue = 0;
    float delta = 0;
    std::uint64_t frame = 0;
    bool driven = false;
    double utcOffset = 0; // driven: UTC seconds at game time 0
};

} // namespace engine
