#include <QProcess>

#include <iostream>

#include "state/combat/GroupInvitationManager.h"
#include "tests/stories/party/GroupStory.h"

namespace
{
/// What a client and the server must agree on.
std::string Describe(const PlayerFacts &player, const std::function<double(Skill)> &experienceIn)
{
    std::string text;
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        text += std::to_string(std::lround(experienceIn(skill))) + ' ';
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (const auto amount = player.GetItemAmount(itemId); amount > 0)
            text += item->Name + ' ' + std::to_string(amount) + ' ';
    return text;
}

/// Ann plays here, beside the server. Bo's game is the same story in a process of its own, which is told
/// where to find them.
class TwoClientsStory : public GroupStory
{
protected:
    static constexpr const char *Address = "STORY_OF_ANN"; ///< ports, web API and ticket
    static constexpr const char *Report = "Bo's client: ";

    void StartBo(QProcess &process)
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        const auto address = std::to_string(port) + ' ' + std::to_string(chatPort) + ' ' +
                             server->WebApi.Url() + ' ' + server->Players.IssueTicket(bo);
        environment.insert(Address, QString::fromStdString(address));
        process.setProcessEnvironment(environment);
        process.start(QCoreApplication::applicationFilePath(), {"--gtest_filter=TwoClientsStory.*"});
    }

    void JoinAnn()
    {
        std::istringstream address(qgetenv(Address).toStdString());
        auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
        std::string ticket;
        address >> deployment.ServerPort >> deployment.ChatServicePort >> deployment.ApiUrl >> ticket;
        deployment.FallbackDataUrl = deployment.ApiUrl + "/configData.json";
        deployment.AccountServiceUrl = deployment.ApiUrl + "/Account";
        DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});
        StartGame();
        NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = ticket});
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging(); }));
        game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
    }

    void PlayBo()
    {
        ASSERT_NO_FATAL_FAILURE(JoinAnn());
        ASSERT_TRUE(
            StepUntil([] { return !GroupInvitationManager::Instance().ActiveInvitations().empty(); }));
        Pass(0.5);
        TapToast(Text("combat_invite"));
        Pass(0.3);
        Press(Popup<GroupInvitationsPopup>().invitations[0].accept);
        ASSERT_EQ(Names(), "Ann Bo");
        Press(Lobby().ready);
        ASSERT_TRUE(StepUntil([] { return Fight().IsRunning(); }));
        EXPECT_EQ(State(), CombatState::InGroupCombat);
        ASSERT_TRUE(FightsUntil([] { return Fight().Group()->TotalKills >= 3; }));
        Look("two-clients-bo");
        LeaveFight();
        Settle();
        std::cout << Report
                  << Describe(Client(), [](Skill skill) { return Client().Skills.GetExperience(skill); })
                  << std::endl;
        QuitGame();
    }
};
} // namespace

TEST_F(TwoClientsStory, FightSideBySideOnOneServer)
{
    if (qEnvironmentVariableIsSet(Address))
        return PlayBo();

    bo.SetLevel(Skill::Rigour, 30);
    bo.SetLevel(Skill::Strength, 30);
    Play(Ann());
    QProcess process;
    StartBo(process);
    ASSERT_TRUE(StepUntil([this] { return server->GameLink.Find(bo) != nullptr; }));
    Form(Turkey);
    Invite("Bo");
    ASSERT_TRUE(AreReady(2)) << process.readAll().toStdString();
    Begin();
    ASSERT_TRUE(FightsUntil([] { return Names() == "Ann"; }));
    const auto &team = *Group().Team();
    EXPECT_GE(team.TotalKills, 3);
    EXPECT_GT(team.InfoOf("Ann").DamageDealt, 0);
    EXPECT_GT(team.InfoOf("Bo").DamageDealt, 0);
    LeaveFight();
    ASSERT_TRUE(StepUntil([&] { return process.state() == QProcess::NotRunning; }));
    const auto output = process.readAll().toStdString();
    EXPECT_EQ(process.exitCode(), 0) << output;
    EXPECT_NE(output.find(Report + Describe(bo, [this](Skill skill) { return bo.Experiences.At(skill); })),
              std::string::npos)
        << output;
    ExpectBothSidesAlike();
}
