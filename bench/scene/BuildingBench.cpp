// A frame of the fullest building: 30 floors, all queues full. Wanted: at most 4 ms with all that is drawn handed over,
// hardly more for the floors out of sight, and no allocation but when somebody new appears.
#include <benchmark/benchmark.h>

#include "engine/Allocations.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/DrawList.h"
#include "engine/services/Content.h"
#include "foundation/ThreadDispatcher.h"
#include "foundation/time/TimeManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "ui/windows/WindowControlUtil.h"

namespace game
{

namespace
{

// Seconds. The world moves on by this much a frame, however long the frame really took.
constexpr float frame = 1.0f / 60;

// The list is collected between Update and EndFrame, so it shows the state that this frame has
// just reached. Without a list the frame is worked out but nothing is laid out for drawing.
void PassFrame(engine::DrawList* list = nullptr)
{
    auto& world = engine::World::Instance();
    TimeManager::UpdateTime();
    world.Update(frame);
    if (list)
        list->Collect(world.Root(), engine::Screen::Current());
    world.EndFrame();
}

// Offers each place 1000 customers along with its own capacity. The hall and the elevator have
// managers of their own, so they are filled apart from the businesses.
void FillEverything()
{
    auto& managers = SingletonManager::Instance();
    auto& businesses = managers.BiDataManager();
    auto& customers = managers.CustomerManager();
    for (const int id : businesses.TotalBiIds())
        customers.AddBiCustomer(static_cast<BusinessType>(id), 1000, businesses.Business(id).Capacity());
    customers.AddBiCustomer(BusinessType::Hall, 1000, managers.HallManager().Capacity());
    customers.AddBiCustomer(BusinessType::Elevator, 1000, managers.ElevatorManager().Capacity());
}

engine::World& Building()
{
    auto& world = engine::World::Instance();
    // Children under the root mean that the building stands already. Later calls return it as the
    // last benchmark left it, so Measure fills the queues again.
    if (world.Root().ChildCount() > 0)
        return world;
    auto& templates = engine::Templates::Instance();
    // The root folder must be set before the first template is instantiated from it.
    templates.SetRoot(engine::Content::Instance().Root());
    templates.Instantiate("Prefabs/UIRoot", world.Root());
    auto& node = world.Root().AddChild("Game");
    node.Add<MainThreadDispatcher>();
    node.Add<CustomerThreadDispatcher>();
    ConnectGame();
    PassFrame();
    SceneLevelManager::Instance().EnterMap(SceneId::Main);

    auto& managers = SingletonManager::Instance();
    auto& businesses = managers.BiDataManager();
    managers.CurrencyManager().CashChange({1, 300}, true);
    for (const int id : businesses.TotalBiIds())
    {
        businesses.UnlockBi(id);
        // Levels to add, not a level to reach. The cash was given above, before anything is
        // raised.
        businesses.Business(id).LevelUp({759, 0, false});
    }
    managers.HallManager().LevelUp({299, 0, false});
    managers.ElevatorManager().LevelUp({299, 0, false});
    WindowControlUtil::CloseAllWindows(); // that tell of new decorations and guests
    FillEverything();
    templates.InstantiateScene("Scenes/Main", world.Root());
    world.Root().Find("Building")->SetActive(true);
    // 1200 frames of 1/60 second let 20 seconds of play go by before anything is measured.
    for (int i = 0; i < 1200; ++i)
        PassFrame();
    return world;
}

void Measure(benchmark::State& state, engine::DrawList* list)
{
    Building();
    FillEverything();
    // One frame with the same list passes before the count is read, so what the refilling and the
    // list's first use allocate there is left out.
    PassFrame(list);
    const auto before = AllocationCount();
    for (auto _ : state)
        PassFrame(list);
    // The difference is divided by the number of passes: 30 allocations in 3000 frames show as
    // 0.01.
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}

void Earn(benchmark::State& state)
{
    Measure(state, nullptr);
}
// A fixed count keeps the library from choosing its own. 3000 frames are 50 seconds of play, the
// same stretch for both benchmarks.
BENCHMARK(Earn)->Unit(benchmark::kMicrosecond)->Iterations(3000);

void EarnAndShow(benchmark::State& state)
{
    // Static, so that the list outlives the call and keeps what it has.
    static engine::DrawList list;
    Measure(state, &list);
}
BENCHMARK(EarnAndShow)->Unit(benchmark::kMicrosecond)->Iterations(3000);

} // namespace

} // namespace game
