// A finger that runs through a leaderboard of 50, up and down. Wanted: no frame that can be seen to take longer than
// the others, those in which a row moves to the other end included.
#include <ctime>

#include <benchmark/benchmark.h>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/DrawList.h"
#include "engine/services/Content.h"
#include "engine/widgets/ScrollView.h"
#include "game/maps/ConnectGame.h"
#include "views/leaderboards/RankList.h"

namespace game
{

namespace
{

constexpr int people = 50;
constexpr float frame = 1.0f / 60;
constexpr float step = 30; // units a frame: quick

// The work of this thread alone, in microseconds: other programs may hold it up.
double Worked()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
}

double PassFrame()
{
    static engine::DrawList list;
    auto& world = engine::World::Instance();
    const double begin = Worked();
    world.Update(frame);
    list.Collect(world.Root(), engine::Screen::Current());
    world.EndFrame();
    return Worked() - begin;
}

void Scroll(benchmark::State& state)
{
    auto& templates = engine::Templates::Instance();
    templates.SetRoot(engine::Content::Instance().Root());
    ConnectGame();
    auto& node = templates.Instantiate("Prefabs/Item/RankList", engine::World::Instance().Root());
    Leaderboard board;
    for (int rank = 1; rank <= people; ++rank)
        board.rows.push_back(
            {fmt::format("Somebody {}", rank), std::to_string(rank % 16 + 1), "", 2, 999.5 - rank, rank});
    board.mine = board.rows[people / 2];
    node.Get<RankList>()->Show(board, CurrencyType::Cash, "bench");
    auto& view = *node.GetInChildren<engine::ScrollView>();

    float way = step, place = 0;
    const auto scroll = [&]
    {
        place += way;
        if (place < 0 || place > 5000)
            way = -way;
        view.MoveRelative({0, way, 0});
        return PassFrame();
    };
    for (int i = 0; i < 400; ++i) // all letters have been drawn by then
        scroll();
    double longest = 0;
    for (auto _ : state)
        longest = std::max(longest, scroll());
    state.counters["longest"] = longest; // microseconds
}
BENCHMARK(Scroll)->Unit(benchmark::kMicrosecond)->Iterations(3000);

} // namespace

} // namespace game
