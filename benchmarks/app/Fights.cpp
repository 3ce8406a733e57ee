// Measures the processor usage of a long fight, visible and hidden. The whole game is rendered in software,
// without a graphics card. The practice server runs in the same process and is included in the results.

#include "benchmarks/app/LiveGame.h"
#include "data/skilling/TaskDatabase.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int ThornBoar = 2, Spear = 13;

/// Makes the player strong enough to survive, but not so strong that the monster dies quickly.
void MakeTough(Player &player)
{
    for (const auto skill : {Skill::Health, Skill::Defence, Skill::Rigour})
        player.SetLevel(skill, 90);
    player.Equipment.PutOn(ItemDatabase::GetItem(Spear));
}

/// Starts a fight against a thorn boar in a group with two bots.
void FightInGroup(PracticeServer &server)
{
    auto &fight = FightManager::Instance();
    auto &group = CombatTeamManager::Instance();
    fight.EndCombat(true);
    fight.Setup(TaskDatabase::GetTask(TaskType::Combat, ThornBoar));
    group.CreateTeam();
    for (const auto name : {BotName::Kelda, BotName::Tjark})
        NetworkClient::SendData(
            SendCombatTeamInvitationMessage{.ToUsername = server.Bots[name].Player.Username});
    LiveGame::WaitUntil([&] { return group.Team()->Members().size() == 3 && group.TeamIsReadyForCombat(); });
    fight.SendCombatRequestToServer();
    LiveGame::WaitUntil([&] { return fight.IsRunning(); });
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay(MakeTough);

    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::Combat);
    auto &fight = FightManager::Instance();
    fight.Setup(TaskDatabase::GetTask(TaskType::Combat, ThornBoar));
    fight.SendCombatRequestToServer();
    LiveGame::WaitUntil([&] { return fight.IsRunning(); });
    LiveGame::Wait(3); // the first hits create their views
    game.MeasureProcessorUsage("a fight in view", 20, 15);
    auto &page = dynamic_cast<CombatContentPage &>(*navigation.ActivePage());
    page.fight.statistics.click();
    auto &statistics = *PopupManager::Instance().GetPopup<CombatTaskStatsPopup>();
    std::printf("the switch to the simulated view: %.1f ms (wanted: 25 at most)\n",
                LiveGame::Milliseconds([&] { statistics.toggleView.click(); }));
    statistics.Close();
    FightInGroup(*server);
    LiveGame::Wait(3);
    game.MeasureProcessorUsage("a fight of three in view", 20, 20);
    navigation.SelectTab(Content::HomePage);
    LiveGame::Wait(3);
    game.MeasureProcessorUsage("a fight out of view", 20, 1);
    LiveGame::WaitUntil([&] { return fight.IsRunning() && fight.Statistics->PlayerDamageDealt > 0; });
}
