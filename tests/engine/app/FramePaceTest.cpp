/*
 * Runs RestAfterFrame against a simulated clock. Each loop adds the work, rounds up to the next
 * refresh of the screen as a waiting swap would, and then adds the rest that the function asks
 * for.
 */
#include "engine/app/FramePace.h"

#include <cmath>

#include <gtest/gtest.h>

// Frames of a millisecond, and sleeps that count whole milliseconds and end a little late.
TEST(FramePace, EachPictureStaysEquallyLong)
{
    // Refresh rate and the number of refreshes each picture should stay: at 144 Hz two make 72
    // pictures a second, at 240 Hz four make 60.
    const std::pair<int, long> screens[] = {{50, 1}, {60, 1}, {90, 1}, {120, 2}, {144, 2}, {165, 3}, {240, 4}};
    for (const auto& [rate, expected] : screens)
    {
        double now = 0;
        long last = 0;
        for (int frame = 0; frame < 500; ++frame)
        {
            const auto began = now;
            // The first refresh after the work is done: from 0 at 60 Hz, 0.06 rounds up to refresh
            // 1.
            const auto refresh = std::lround(std::ceil((now + 0.001) * rate));
            now = static_cast<double>(refresh) / rate;
            if (frame > 0)
            {
                ASSERT_EQ(refresh - last, expected) << rate << " Hz, frame " << frame;
            }
            last = refresh;
            const auto rest = engine::RestAfterFrame(0.001f, static_cast<float>(now - began), rate);
            // Cuts the rest to whole milliseconds and wakes 0 to 0.8 ms late, in turn.
            now += std::floor(rest * 1000) / 1000 + frame % 5 * 0.0002;
        }
    }
}

TEST(FramePace, ASlowMachineRestsLess)
{
    for (const int rate : {60, 120, 144, 240})
    {
        for (const double work : {0.004, 0.007, 0.009, 0.013})
        {
            double now = 0;
            constexpr int frames = 100;
            for (int frame = 0; frame < frames; ++frame)
            {
                const auto began = now;
                now = std::ceil((now + work) * rate) / rate;
                now += engine::RestAfterFrame(static_cast<float>(work), static_cast<float>(now - began), rate);
            }
            // Pictures per second over the whole run; resting too long would miss a refresh and
            // drop well below 60.
            EXPECT_GE(frames / now, 59) << rate << " Hz, " << work << " s";
        }
    }
}

TEST(FramePace, AScreenThatNeverWaitsGetsSixtyPicturesASecond)
{
    // Work and whole frame both take 1 ms, so the rest has to fill up about 15.7 ms.
    for (const int rate : {60, 120, 240})
        EXPECT_NEAR(0.001f + engine::RestAfterFrame(0.001f, 0.001f, rate), 1 / 60.0f, 0.001f) << rate;
}
