// Measures a clan boss fight with many players: applying and drawing the server's reports, and a fight that
// continues for hours. Uses generated reports. The whole game is rendered in software, without a graphics
// card.

#include "benchmarks/app/LiveGame.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "session/NetworkEvents.h"
#include "state/clanevents/ClanBossFightManager.h"

namespace
{
void Begin(int fighters)
{
    StartClanBossFightMessage message{.BossType = ClanEventBossType::OtherWorldlyGolem,
                                      .PlayerAttackSpeedMs = 3000};
    auto &players = message.ParticipatingPlayers.emplace();
    for (int i = 0; i < fighters; ++i)
        players.push_back({i == 0 ? "Ann" : "Member " + std::to_string(i), std::uint8_t(i), 90, 90});
    NetworkEvents::OnClanBossFightStarted(message);
}

void Report(int fighters)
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

Routine<> ReportRepeatedly(int fighters)
{
    for (;;) {
        co_await Clock::Seconds(3);
        Report(fighters);
    }
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = UseTemporaryFiles();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(LiveGame::MakeExperienced);

    constexpr int clan = 200, party = 20;
    game.MeasureUntilDrawn(
        "the first fight", 100, [] { Begin(party); }, [] { return true; });
    Begin(clan);
    LiveGame::Wait(3);
    game.MeasureReports("a report about 200 fighters", [] { Report(clan); });

    Begin(party);
    Routines routines;
    routines.Start(ReportRepeatedly(party));
    LiveGame::Wait(3);
    game.MeasureProcessorUsage("a clan boss in view", 20, 10);
    game.Layer<ClanBossFightPage>().leaveView.click();
    LiveGame::Wait(3);
    game.CountFrames("behind its banner", 20, 0);
    if (ClanBossFightManager::Instance().Fighters().Size() != party)
        throw std::runtime_error("Nobody has fought");
}
