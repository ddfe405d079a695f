// A whole frame of a building fuller than any in the game, beside what the same picture costs when nothing but SDL
// draws it. Wanted: at most a millisecond more, at most 40 draw calls, no allocation. With GALLIUM_NOOP=1 the software
// driver draws nothing, and what the program does itself is left.
#include <benchmark/benchmark.h>
#include <SDL.h>

#include "engine/Allocations.h"
#include "engine/core/World.h"
#include "engine/draw/Graphics.h"
#include "engine/motion/Figure.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"

namespace
{

using namespace engine;

constexpr int sprites = 3000, figures = 300, labels = 400;

// A window where there is a screen, else one that nobody sees, else a picture in memory.
Graphics& Output()
{
    static const auto output = []
    {
        SDL_SetHint(SDL_HINT_RENDER_VSYNC, "0");
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 0);
        auto* window = SDL_Init(SDL_INIT_VIDEO) == 0
                           ? SDL_CreateWindow("", 0, 0, 540, 960, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN)
                           : nullptr;
        return window ? std::make_unique<Graphics>(*window) : std::make_unique<Graphics>(540, 960);
    }();
    return *output;
}

// Things of one kind stand side by side in rows all over the screen.
void Arrange(Node& node, int index, int count, int columns)
{
    const int rows = (count + columns - 1) / columns;
    const auto row = static_cast<float>(index / columns) + 0.5f, column = static_cast<float>(index % columns) + 0.5f;
    node.SetPosition(column * 1080 / static_cast<float>(columns) - 540, row * 1920 / static_cast<float>(rows) - 960);
}

void Fill(Node& root)
{
    root.SetScale(1 / Screen::unitsPerWorld);
    const auto* atlas = Atlases::Instance().Find("BusinessAtlas", "1");
    std::vector<SpriteImage> seenTogether = atlas->Sprites();
    std::erase_if(seenTogether, [page = seenTogether.front().page](const auto& sprite) { return sprite.page != page; });
    for (int i = 0; i < sprites; ++i)
    {
        auto& node = root.AddChild("Sprite");
        Arrange(node, i, sprites, 40);
        auto& sprite = node.Add<Sprite>();
        sprite.SetAtlas(atlas);
        sprite.SetSprite(seenTogether[static_cast<std::size_t>(i) % seenTogether.size()].name);
        sprite.SetSize(27, 25);
    }
    for (int i = 0; i < figures; ++i)
    {
        auto& node = root.AddChild("Person");
        Arrange(node, i, figures, 20);
        node.SetScale(0.6f);
        auto& figure = node.Add<Figure>();
        figure.SetData("Customer/1/" + std::to_string(i % 16 + 1));
        figure.Play("walk", true);
    }
    for (int i = 0; i < labels; ++i)
    {
        auto& node = root.AddChild("Label");
        Arrange(node, i, labels, 10);
        auto& label = node.Add<Label>();
        label.SetDepth(1);
        label.SetFontSize(28);
        label.SetText("Lv. " + std::to_string(i));
    }
}

// A driver may go on drawing after the call, so it is waited for.
void Draw(DrawList& list)
{
    Output().Draw(list);
    static const auto finish = reinterpret_cast<void (*)()>(SDL_GL_GetProcAddress("glFinish"));
    if (finish && SDL_GL_GetCurrentContext())
        finish();
}

void PassFrame(DrawList& list)
{
    auto& world = World::Instance();
    world.Update(0.016f);
    list.Collect(world.Root(), Output().View());
}

DrawList& Building()
{
    static DrawList list;
    if (World::Instance().Root().ChildCount() == 0)
    {
        Fill(World::Instance().Root());
        for (int i = 0; i < 120; ++i)
        {
            PassFrame(list);
            World::Instance().EndFrame();
        }
        Draw(list);
    }
    return list;
}

void BareDrawing(benchmark::State& state)
{
    auto& list = Building();
    for (auto _ : state)
        Draw(list);
}
BENCHMARK(BareDrawing)->Unit(benchmark::kMicrosecond)->UseRealTime();

void WholeFrame(benchmark::State& state)
{
    auto& list = Building();
    const auto before = AllocationCount();
    for (auto _ : state)
    {
        PassFrame(list);
        Draw(list);
        World::Instance().EndFrame();
    }
    const auto made = static_cast<double>(AllocationCount() - before);
    state.counters["allocations"] = benchmark::Counter(made, benchmark::Counter::kAvgIterations);
    state.counters["draw calls"] = list.DrawCalls();
}
BENCHMARK(WholeFrame)->Unit(benchmark::kMicrosecond)->UseRealTime();

void WithoutDrawing(benchmark::State& state)
{
    auto& list = Building();
    for (auto _ : state)
    {
        PassFrame(list);
        World::Instance().EndFrame();
    }
}
BENCHMARK(WithoutDrawing)->Unit(benchmark::kMicrosecond)->UseRealTime();

} // namespace
