#pragma once

#include <QProcess>

#include <iostream>

#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/popups/HardPopup.h"

/// Fixture for two players who both run the whole game. The first player's client and the server run in the
/// test's process. The second player's client runs the same test in a second process, which gets the server's
/// address in an environment variable.
template<class Fixture>
class TwoGames : public Fixture
{
protected:
    static bool IsSecondProcess() { return qEnvironmentVariableIsSet(AddressVariable); }

    void StartSecondProcess(QProcess &process, const Player &player, const QString &locale = {})
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        const auto address = std::to_string(this->port) + ' ' + std::to_string(this->chatPort) + ' ' +
                             this->server->WebApi.Url() + ' ' + this->server->Players.IssueTicket(player);
        environment.insert(AddressVariable, QString::fromStdString(address));
        for (const auto *share : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"})
            environment.remove(share); // otherwise gtest could skip the test in the second process
        if (!locale.isEmpty()) {
            environment.insert("TEST_LOCALE", locale);
            environment.remove("GAME_LANGUAGE");
        }
        process.setProcessEnvironment(environment);
        const auto *test = testing::UnitTest::GetInstance()->current_test_info();
        process.start(QCoreApplication::applicationFilePath(),
                      {QString("--gtest_filter=%1.%2").arg(test->test_suite_name(), test->name())});
        ASSERT_TRUE(StepUntil([&] { return this->server->GameServer.Find(player) != nullptr; }));
    }
    /// Waits until the second process has ended, and compares the player state it printed with the server's.
    static void ExpectSameStateAsSecondProcess(QProcess &process, const Player &player)
    {
        while (!StepUntil([&] { return process.state() == QProcess::NotRunning; })) {
            // Keeps waiting, because the second process may run longer than the timeout of `StepUntil`. It
            // has a timeout of its own.
        }
        const auto output = process.readAll().toStdString();
        EXPECT_EQ(process.exitCode(), 0) << output;
        const auto expected = Describe(player, [&](Skill skill) { return player.Experiences.At(skill); });
        EXPECT_NE(output.find(ReportPrefix + expected), std::string::npos) << expected << output;
    }

    void ConnectToFirstProcess()
    {
        std::istringstream address(qgetenv(AddressVariable).toStdString());
        auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
        std::string ticket;
        address >> deployment.ServerPort >> deployment.ChatServicePort >> deployment.ApiUrl >> ticket;
        deployment.FallbackDataUrl = deployment.ApiUrl + "/configData.json";
        deployment.AccountServiceUrl = deployment.ApiUrl + "/Account";
        DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});
        this->StartGame();
        NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = ticket});
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging(); }));
        this->game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
    }
    /// Ends the second process. Before that, prints the player's state, which the first process checks.
    void ReportAndQuit()
    {
        this->Synchronize();
        const auto &player = PlayerData::Instance();
        std::cout << ReportPrefix
                  << Describe(player, [&](Skill skill) { return player.Skills.GetExperience(skill); })
                  << std::endl;
        this->QuitGame();
    }

private:
    /// The environment variable with the server's ports, the web API address and the session ticket.
    static constexpr const char *AddressVariable = "FIRST_PROCESS_ADDRESS";
    static constexpr const char *ReportPrefix = "Player state in the second process: ";

    /// Lists the experience and items of a player, which client and server must agree on.
    static std::string Describe(const PlayerFacts &player, const std::function<double(Skill)> &experienceIn)
    {
        std::string text;
        for (const auto skill :
             {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health, Skill::Woodcutting})
            text += std::to_string(std::lround(experienceIn(skill))) + ' ';
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (const auto amount = player.GetItemAmount(itemId); amount > 0)
                text += item->Name + ' ' + std::to_string(amount) + ' ';
        return text;
    }
};
