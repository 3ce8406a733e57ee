// What a raid of six costs while it is in view: in its lobby, at work, and in a battle against as many
// enemies. The whole game is drawn in memory without a graphics card, and its practice server counts as well.

#include "benchmarks/app/LiveGame.h"
#include "messages/RaidMessages.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
/// So that the battle does not end while it is measured.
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
    const auto files = UseTemporaryFiles();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(MakeTough);

    GatherParty(*server);
    RaidsLobbyManager::Instance().OpenLobby();
    PopupManager::Instance().CloseAllActivePopups();
    LiveGame::Wait(40); // the toasts of all who have come
    game.CountFrames("the open lobby", 10, 0);

    auto &raid = RaidManager::Instance();
    RaidsLobbyManager::Instance().StartRaid();
    LiveGame::WaitUntil([&] { return raid.IsInRaid(); });
    raid.ToggleActivity(TaskType::Mining);
    LiveGame::Wait(5); // the first toasts
    game.MeasureShare("a preparation with six at work", 20, 10);

    server->Console.Run("raidrun me battle");
    LiveGame::WaitUntil([&] { return raid.Running()->IsFighting(); });
    LiveGame::Wait(5);
    game.MeasureShare("a battle of six against six", 10, 25);
    LiveGame::WaitUntil([&] {
        return raid.IsInRaid() && raid.Running()->IsFighting() && raid.Running()->Self()->DamageTaken > 0;
    });
}
