// Measures a clan boss fight with many players: how long it takes to apply and draw the server's messages
// about hits, and the processor usage of a long fight. The messages are generated here. The whole game is
// rendered in software, without a graphics card.

#include "benchmarks/app/LiveGame.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "session/NetworkEvents.h"
#include "state/clanevents/ClanBossFightManager.h"

namespace
{
void BeginFight(int fighters)
{
    StartClanBossFightMessage message{.BossType = ClanEventBossType::OtherWorldlyGolem,
                                      .PlayerAttackSpeedMs = 3000};
    auto &players = message.ParticipatingPlayers.emplace();
    for (int i = 0; i < fighters; ++i)
        players.push_back({i == 0 ? "Ann" : "Member " + std::to_string(i), std::uint8_t(i), 90, 90});
    NetworkEvents::OnClanBossFightStarted(message);
}

void SendHits(int fighters)
{
    ClanBossPlayersAttackedEnemyMessage playerHits{.PlayerAttackIntervalMs = 3000};
    ClanBossEnemyAttackedPlayersMessage enemyHits;
    for (int i = 0; i < fighters; ++i) {
        playerHits.PlayerDamagesByIndex.Add(std::uint8_t(i), 7);
        enemyHits.PlayerDamagesByIndex.Add(std::uint8_t(i), {5, 80});
    }
    NetworkEvents::OnClanBossPlayersAttackedEnemy(playerHits);
    NetworkEvents::OnClanBossEnemyAttackedPlayers(enemyHits);
}

Routine<> SendHitsRepeatedly(int fighters)
{
    for (;;) {
        co_await Clock::Seconds(3);
        SendHits(fighters);
    }
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(LiveGame::MakeExperienced);

    constexpr int clanSize = 200, partySize = 20;
    game.MeasureUntilDrawn(
        "the first fight", 100, [] { BeginFight(partySize); }, [] { return true; });
    BeginFight(clanSize);
    LiveGame::Wait(3);
    game.MeasureMessages("a report about 200 fighters", [] { SendHits(clanSize); });

    BeginFight(partySize);
    Routines routines;
    routines.Start(SendHitsRepeatedly(partySize));
    LiveGame::Wait(3);
    game.MeasureProcessorUsage("a clan boss in view", 20, 10);
    game.Layer<ClanBossFightPage>().leaveView.click();
    LiveGame::Wait(3);
    game.CountFrames("only its banner", 20, 0);
    if (ClanBossFightManager::Instance().Fighters().Size() != partySize)
        throw std::runtime_error("The fight has ended too early");
}
