// Measures how much 300 items in the game shop slow down the sign-in, before the shop is opened. The limit is
// 50 ms.

#include <benchmark/benchmark.h>

#include <QGuiApplication>

#include "benchmarks/app/Surroundings.h"
#include "screens/shop/ShopManager.h"

namespace
{
void MakeCards(benchmark::State &state)
{
    for (auto _ : state) {
        auto shop = std::make_unique<ShopManager>(nullptr);
        state.PauseTiming();
        shop.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(MakeCards)->Iterations(50)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    benchmark::Initialize(&argc, argv);
    const QGuiApplication app(argc, argv);
    SampleData::Load();
    FillShop(300);
    benchmark::RunSpecifiedBenchmarks();
}
