// A frame of the main screen with 30 floors, as the whole game makes it. Nothing is bought. Wanted: at most 0.3 ms, and
// no allocation but where somebody new appears, in the one frame a second in which countdowns go on, and for the save.
#include <benchmark/benchmark.h>

#include "engine/Allocations.h"
#include "engine/app/NamedValues.h"
#include "engine/app/Session.h"
#include "engine/core/World.h"
#include "engine/draw/DrawList.h"
#include "game/maps/StartGame.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

constexpr float frame = 1.0f / 60;

void Show(benchmark::State& state)
{
    // The clock goes with the frames, so that countdowns do, too.
    static auto& clock = engine::World::Instance().Time();
    clock.DriveUtc(clock.UtcMilliseconds());
    static engine::Session session(StartGame);
    static engine::DrawList list;
    const auto draw = [] { list.Collect(engine::World::Instance().Root(), engine::Screen::Current()); };
    const auto play = [&](int seconds)
    {
        for (int i = 0; i < seconds * 60; ++i)
            session.Step(frame, draw);
    };
    play(10);
    for (const auto& [name, amount] : {std::pair{"tutorials", 1.0}, {"cash", 1e60}, {"floors", 30.0}})
    {
        engine::NamedValues::Give(name, amount);
        play(5);
    }
    WindowControlUtil::CloseWindow(WindowID::CustomerUnlockView); // else it keeps the quiet hint away
    play(120);                                                    // everybody has come by
    std::size_t allocations = 0;
    int busyFrames = 0;
    for (auto _ : state)
    {
        const auto before = AllocationCount();
        session.Step(frame, draw);
        const auto made = AllocationCount() - before;
        allocations += made;
        busyFrames += made > 0;
    }
    using benchmark::Counter;
    state.counters["allocations"] = Counter(static_cast<double>(allocations), Counter::kAvgIterations);
    state.counters["frames that allocate"] = Counter(busyFrames, Counter::kAvgIterations);
}
BENCHMARK(Show)->Unit(benchmark::kMicrosecond)->Iterations(3600);

} // namespace

} // namespace game
