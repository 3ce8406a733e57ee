// Measures how long it takes to simulate ten hours of combat. The same fight, simulated step by step, is
// measured for comparison.

#include <cstdio>

#include "base/Random.h"
#include "benchmarks/ProcessorTime.h"
#include "tests/data/StepByStepFight.h"

// Runs one fight through both simulations, fifty times each, and prints the average processor time
// per run in milliseconds. The lambda `measure` takes the simulation as a parameter, so both go
// through the same loop and their results can be compared directly.
int main()
{
    constexpr int rounds = 50;
    const SimulatedFight fight{
        .Player = {.Odds = {.AccuracyLimit = 77, .DefenceLimit = 23, .MaximumHit = {.Damage = 9}},
                   .AttackInterval = 2400},
        .Enemy = {.Odds = {.AccuracyLimit = 31, .DefenceLimit = 69, .MaximumHit = {.Damage = 5}},
                  .AttackInterval = 3000},
        .EnemyHealth = 60,
        .RespawnTime = 5000};
    Random random(1);
    const auto measure = [&](auto run) {
        return ProcessorTime([&] {
                   for (int round = 0; round < rounds; ++round) {
                       // Each round starts from a fresh copy, because a run works on a mutable
                       // fight and would otherwise continue from the previous round's state.
                       auto copy = fight;
                       run(copy);
                   }
               }) /
               rounds;
    };
    const double simulated = measure([&](auto &copy) { copy.Run(StepByStepFight::TenHours, random); });
    const double stepByStep = measure([&](auto &copy) { StepByStepFight::Run(copy, random); });
    std::printf("ten hours of a fight: %.2f ms (wanted: 1 at most); step by step: %.2f ms\n", simulated,
                stepByStep);
}
