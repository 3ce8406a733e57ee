// What a raid of six costs while it is in view: at work, and in a battle against as many enemies. The whole
// game is drawn in memory without a graphics card, and its practice server counts as well.

#include "benchmarks/app/LiveGame.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"

namespace
{
/// The battle is not to end while it is measured.
void MakeTough(Player &player)
{
    for (const auto skill : {Skill::Health, Skill::Defence})
        player.SetLevel(skill, 120);
}

std::vector<Player *> GatherParty(PracticeServer &server)
{
    std::vector<Player *> party = {server.Players.Find(PlayerData::Instance().Username)};
    for (const auto name : {CompanionName::Runa, CompanionName::Eskil, CompanionName::Signe,
                            CompanionName::Tjark, CompanionName::Kelda}) {
        auto &player = server.Companions[name].Player;
        MakeTough(player);
        party.push_back(&player);
    }
    return party;
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = KeepAwayFromTheDevice();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(MakeTough);

    const auto party = GatherParty(*server);
    auto &raid = RaidManager::Instance();
    const auto start = NetworkEvents::OnRaidStarted.Subscribe([&](const StartRaidMessage &message) {
        std::vector<RaidPlayerInfoToRelayToJoiningPlayer> infos;
        for (const auto *player : party)
            infos.push_back({.Username = player->Username, .MaxHealth = player->GetLevel(Skill::Health)});
        if (!raid.IsInRaid())
            raid.StartRaid(infos, RaidsDatabases::TryGetRaidLevelInfoByRaidType(message.RaidType), message);
    });
    server->RaidRuns.Begin(party, RaidType::ReckoningOfTheGods);
    LiveGame::WaitUntil([&] { return raid.IsInRaid(); });
    raid.ToggleActivity(TaskType::Mining);
    LiveGame::Wait(5); // the first toasts
    game.MeasureShare("a preparation with six at work", 20, 10);

    server->Console.Run("raidrun me battle");
    LiveGame::WaitUntil([&] { return raid.Running()->IsFighting(); });
    LiveGame::Wait(5);
    game.MeasureShare("a battle of six against six", 10, 25);
    if (!raid.IsInRaid() || raid.Running()->Self()->DamageTaken == 0)
        throw std::runtime_error("Nobody has fought");
}
