// Amounts are counted all the time, saved values are read through each time they are asked for. Wanted: tens of
// nanoseconds for an operation on an amount, less than 20 microseconds for a saved value.
#include <benchmark/benchmark.h>

#include "foundation/saves/SceneDataHandle.h"

namespace
{

using game::BigNumber;

void Add(benchmark::State& state)
{
    // The exponents are to base 1000, so the two amounts lie on different scales: 1234.5 at
    // exponent 2 is only 0.0012345 at exponent 4.
    BigNumber sum(1500, 4);
    const BigNumber more(1234.5, 2);
    for (auto _ : state)
        benchmark::DoNotOptimize(sum.Add(more));
}
BENCHMARK(Add);

void Minus(benchmark::State& state)
{
    // The amount taken away is about 810 million times smaller (1e12 / 1234.5), so even a sum that
    // shrinks with each pass would last that long.
    BigNumber sum(1e6, 40);
    const BigNumber less(1234.5, 38);
    for (auto _ : state)
        benchmark::DoNotOptimize(sum.Minus(less));
}
BENCHMARK(Minus);

void Times(benchmark::State& state)
{
    // A const operand, so each pass multiplies the same numbers.
    const BigNumber price(1500, 4);
    for (auto _ : state)
        benchmark::DoNotOptimize(price * 1.07);
}
BENCHMARK(Times);

void Compare(benchmark::State& state)
{
    const BigNumber cash(1500, 4);
    // The larger mantissa belongs to the smaller amount: 999000 at exponent 3 is 999 at exponent
    // 4, below the 1500 of cash. Mantissas alone would give the wrong answer.
    const BigNumber price(999000, 3);
    for (auto _ : state)
        benchmark::DoNotOptimize(cash >= price);
}
BENCHMARK(Compare);

void Text(benchmark::State& state)
{
    const BigNumber cash(1500, 4);
    for (auto _ : state)
        benchmark::DoNotOptimize(cash.ToString());
}
BENCHMARK(Text);

void ReadNumber(benchmark::State& state)
{
    game::SceneDataHandle map(game::SceneId::Main);
    // Set before the loop, so that the reads find a stored level.
    map.HallLevel.Set(12);
    for (auto _ : state)
        benchmark::DoNotOptimize(map.HallLevel.Get());
}
BENCHMARK(ReadNumber);

void WriteNumber(benchmark::State& state)
{
    game::SceneDataHandle map(game::SceneId::Main);
    // The same level each time, so from the second pass on the value is already there.
    for (auto _ : state)
        map.HallLevel.Set(12);
}
BENCHMARK(WriteNumber);

void ReadAmount(benchmark::State& state)
{
    game::SceneDataHandle map(game::SceneId::Event1);
    map.CurrentCash.Set({1234.5678, 12});
    for (auto _ : state)
        benchmark::DoNotOptimize(map.CurrentCash.Get());
}
BENCHMARK(ReadAmount);

void WriteAmount(benchmark::State& state)
{
    game::SceneDataHandle map(game::SceneId::Event1);
    for (auto _ : state)
        map.CurrentCash.Set({1234.5678, 12});
}
BENCHMARK(WriteAmount);

} // namespace
