// Measures a clan event with many players: how long it takes to apply and draw the server's messages about
// hits, and the processor usage of a long event. The messages are generated here. The whole game is rendered
// in software, without a graphics card.

#include "benchmarks/app/LiveGame.h"
#include "engine/GameTime.h"
#include "screens/clanevents/events/ClanEventPage.h"
#include "session/NetworkEvents.h"
#include "state/clanevents/MinigameManager.h"

namespace
{
// Starts the event directly in the game's own state, without asking the server. Participant 0 is
// named "Ann" like the account that `BeginPlay` signs in, so the player takes part. The end lies
// an hour ahead, far beyond the measurements.
void BeginEvent(ClanEventType type, Skill skill, int participants)
{
    std::vector<NetworkMinigamePlayer> players;
    for (int i = 0; i < participants; ++i)
        players.push_back({i == 0 ? "Ann" : "Member " + std::to_string(i), 90, 45});
    const auto now = GameTime::Now();
    MinigameManager::Instance().StartGame(
        {.Skill = skill, .EventType = type, .StartTime = now, .EndTime = now + std::chrono::hours(1)},
        players);
}

// Reports 7 damage for each participant in a single message. Indexes are cast to 8 bits, so 200
// participants fit, but from 256 on they would wrap round to 0.
void SendHits(int participants)
{
    CombatClanEventPlayersDealtDamageMessage message;
    for (int i = 0; i < participants; ++i)
        message.PlayerDamagesByIndex.Add(std::uint8_t(i), 7);
    NetworkEvents::OnPlayerDealtDamageClanCombatExperienceEvent(message);
}

// Waits before each report, so the first one comes about 3 seconds after the start. The loop has
// no end of its own.
Routine<> SendHitsRepeatedly(int participants)
{
    for (;;) {
        co_await Clock::Seconds(3);
        SendHits(participants);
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
    const auto gather = [] { BeginEvent(ClanEventType::Gathering, Skill::Mining, partySize); };
    const auto hunt = [] { BeginEvent(ClanEventType::CombatBigExpDaily, Skill::Strength, partySize); };
    // The condition is always true, so the measurement ends with the first frame drawn after the
    // event starts.
    game.MeasureUntilDrawn("the first event", 100, gather, [] { return true; });
    game.MeasureUntilDrawn("the first hunt", 100, hunt, [] { return true; });
    BeginEvent(ClanEventType::CombatBigExpDaily, Skill::Strength, clanSize);
    // Lets the new event settle, so that drawing its start isn't counted as part of the reports.
    LiveGame::Wait(3);
    game.MeasureMessages("a report about 200 participants", [] { SendHits(clanSize); });

    hunt();
    {
        Routines routines;
        routines.Start(SendHitsRepeatedly(partySize));
        LiveGame::Wait(3);
        game.MeasureProcessorUsage("a turkey hunt in view", 20, 10);
    }
    gather();
    LiveGame::Wait(3);
    game.MeasureProcessorUsage("gathering in view", 20, 10);
    game.Layer<ClanEventPage>().leaveView.click();
    LiveGame::Wait(3);
    game.CountFrames("only its banner", 20, 0);
    // Throws after about 30 seconds if Ann's progress is still 0, so a run in which gathering
    // stood still fails.
    LiveGame::WaitUntil([] { return MinigameManager::Instance().Find("Ann")->EventProgress > 0; });
}
