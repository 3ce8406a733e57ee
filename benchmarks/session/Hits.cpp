// Measures the time for handling a thousand hits that arrive within one frame, on the network thread and on
// the main thread.

#include <cstdio>

#include "benchmarks/ProcessorTime.h"
#include "engine/Clock.h"
#include "messages/CombatMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"

// Passes the same hit to the connection a thousand times, then advances the clock once and checks
// that the subscriber has seen them all. The two steps are timed separately, and their averages
// per round are printed with the sum.
int main()
{
    constexpr int Hits = 1000;
    constexpr int Rounds = 50;
    NetworkClient::Initialize();
    MessageHandlers::AddEvent(NetworkClient::OnPlayerHitsEnemy);
    int handled = 0;
    const auto fight = NetworkClient::OnPlayerHitsEnemy.Subscribe([&](const auto &) { ++handled; });
    // The text is written once, before the rounds, so the cost of ToJson is not measured.
    const auto hit = ToJson(PlayerHitsEnemyMessage{.Damage = 12,
                                                   .Health = 30,
                                                   .Loot = std::vector{19, 250},
                                                   .PlayerId = 1,
                                                   .UseAmmunition = true,
                                                   .EnemyRespawnTimeMS = 3000});

    double reading = 0, frame = 0;
    for (int round = 0; round < Rounds; ++round) {
        reading += ProcessorTime([&] {
            for (int i = 0; i < Hits; ++i)
                NetworkClient::Connection.Receive(hit);
        });
        frame += ProcessorTime([] { Clock::Step(0.016); });
        // The counter is never reset, so it must reach 1000 after the first round and 2000 after
        // the second. Otherwise the comma operator drops the result of puts and main returns 1.
        if (handled != (round + 1) * Hits)
            return std::puts("The hits were not all handled in their frame"), 1;
    }
    std::printf("%d hits: read in %.2f ms and handled in %.2f ms = %.2f ms (wanted: 5 at most)\n", Hits,
                reading / Rounds, frame / Rounds, (reading + frame) / Rounds);
}
