// The busiest building shows 300 people at once, each of some twenty parts. Wanted: less than a millisecond a frame to
// move them and to lay out their pictures.
#include <benchmark/benchmark.h>

#include "engine/core/World.h"
#include "engine/draw/DrawList.h"
#include "engine/motion/Figure.h"

namespace
{

using engine::DrawList;
using engine::Figure;
using engine::World;

constexpr int people = 300;

void MovePeople(benchmark::State& state)
{
    auto& world = World::Instance();
    world.Clear();
    engine::Screen screen;
    world.Root().SetScale(1 / engine::Screen::unitsPerWorld);
    for (int i = 0; i < people; ++i)
    {
        auto& node = world.Root().AddChild("Person");
        node.SetPosition(static_cast<float>(i % 20) * 50 - 500, static_cast<float>(i / 20) * 100 - 800);
        auto& figure = node.Add<Figure>();
        figure.SetData("Customer/1/" + std::to_string(i % 16 + 1));
        figure.Play("walk", true);
    }
    DrawList list;
    for (auto _ : state)
    {
        world.Update(0.016f);
        list.Collect(world.Root(), screen);
        world.EndFrame();
    }
    if (engine::FigureData::Load("Customer/1/1") == nullptr)
        state.SkipWithError("there is no content beside the program");
}
BENCHMARK(MovePeople)->Unit(benchmark::kMicrosecond);

} // namespace
