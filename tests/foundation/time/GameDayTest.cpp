// Days are counted once, whatever becomes of the clock.
#include "foundation/time/GameDay.h"

#include "engine/Scene.h"
#include "engine/services/Store.h"

namespace game
{

namespace
{

// Each test starts with no saved entries and the clock on day 0. The clock is moved with SetClock
// alone, which also makes TimeManager take over the new time.
class GameDayTest : public Scene
{
protected:
    // The battery courses subtract exactly this number, which puts the clock at zero milliseconds,
    // the start of 1970.
    static constexpr std::int64_t first = 20'000; // since 1970

    GameDayTest() { Begin(); }
    ~GameDayTest() override { Begin(); }

    // The first start, with nothing saved.
    void Begin()
    {
        // The old counter goes before the saved entries do, and the new one is made last, when the
        // clock already stands on day 0.
        days.reset();
        engine::Store::Instance().Forget();
        SetClock(0);
        days.emplace();
    }
    void SetClock(std::int64_t day)
    {
        // The 64-bit constant keeps the product from overflowing: 20'000 days are
        // 1'728'000'000'000 ms, too many for 32 bits.
        world.Time().DriveUtc((first + day) * 86'400'000);
        TimeManager::UpdateTime();
    }

    std::optional<GameDay> days;
};

TEST_F(GameDayTest, WhoComesBackToTheRightTimeHasAtMostOneMore)
{
    struct Course
    {
        std::string_view name;
        std::vector<int> clock; // days since the first start; the last is the right time
        int days;               // that have been counted since
    };
    // Days gained ahead of time are kept. With {3, 0, 1, 2} the jump gives 3 and the two midnights
    // after the return give 2 more, so 5 are expected although the right clock has moved by 2.
    for (const auto& course : {
             Course{"a week away", {7}, 7},
             Course{"an empty battery over a midnight", {-20'000, -19'999, 1}, 1},
             Course{"an empty battery over a week away", {-20'000, -19'993, 7}, 7},
             Course{"two steps back to the right time", {-3, -2, 0}, 1},
             Course{"a day ahead and back", {1, 0, 1, 2}, 2},
             Course{"three days ahead and back: they stay", {3, 0, 1, 2}, 5},
             Course{"there and back without a midnight", {-3, 0, -5, 0, -3, 0, -9, 0, -3, 0, -4, 0, -3, 0, -3, 0}, 0},
             Course{"a day ahead before that", {1, 0, -3, 0, 1, 0, -3, 0, 1, 0, -3, 0}, 1},
             Course{"days behind, until the clock is further than ever", {-2, -1, 0, 1, 2, 4}, 5},
             Course{"a month ahead and back, then weekends away", {30, 0, 3, 7, 10, 14, 17, 21, 24, 28}, 38},
         })
    {
        // The second round makes a new counter after each change of the clock, so the count has to
        // survive without the object.
        for (const bool restarts : {false, true})
        {
            Begin();
            for (const int day : course.clock)
            {
                SetClock(day);
                if (restarts)
                    days.emplace();
                days->Today();
            }
            // The first day is number 1, hence the subtraction. Asking again at an unchanged clock
            // must not count another day.
            EXPECT_EQ(days->Today() - 1, course.days) << course.name;
        }
    }
}

} // namespace

} // namespace game
