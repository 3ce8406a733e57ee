// Measures the processor usage of a raid with six players while it is visible: in the lobby, during the
// preparation, and in a battle against six enemies. Rendered in software, without a graphics card. The
// practice server is included in the results.

#include "benchmarks/app/LiveGame.h"
#include "messages/RaidMessages.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
/// Gives the player enough health to survive until the end of the measurement.
void MakeTough(Player &player)
{
    player.SetLevel(Skill::Health, 120);
}

void GatherParty(PracticeServer &server)
{
    auto &lobby = RaidsLobbyManager::Instance();
    NavigationManager::Instance().SelectTab(Content::Raids);
    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    LiveGame::WaitUntil([&] { return lobby.CurrentParty(); });
    for (const auto name : {BotName::Runa, BotName::Eskil, BotName::Signe, BotName::Tjark, BotName::Kelda}) {
        auto &player = server.Bots[name].Player;
        MakeTough(player);
        lobby.InvitePlayer(player.Username);
    }
    LiveGame::WaitUntil(
        [&] { return lobby.CurrentParty()->IsFull() && lobby.CurrentParty()->EveryoneIsReady(); });
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(MakeTough);

    GatherParty(*server);
    RaidsLobbyManager::Instance().OpenLobby();
    PopupManager::Instance().CloseAllActivePopups();
    LiveGame::Wait(40); // until the toasts about the joined players have disappeared
    game.CountFrames("the open lobby", 10, 0);

    auto &raid = RaidManager::Instance();
    RaidsLobbyManager::Instance().StartRaid();
    LiveGame::WaitUntil([&] { return raid.IsInRaid(); });
    raid.ToggleActivity(TaskType::Mining);
    LiveGame::Wait(5); // until the first toasts have disappeared
    game.MeasureProcessorUsage("six players prepare a raid", 20, 10);

    server->Console.Run("raidrun me battle");
    LiveGame::WaitUntil([&] { return raid.Running()->IsFighting(); });
    LiveGame::Wait(5);
    game.MeasureProcessorUsage("six players against six enemies", 10, 25);
    LiveGame::WaitUntil([&] {
        return raid.IsInRaid() && raid.Running()->IsFighting() && raid.Running()->Self()->DamageTaken > 0;
    });
}
