#pragma once

#include <QProcess>

#include <iostream>

#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/popups/HardPopup.h"

/// For a story of two players who each have a whole game. The first plays beside the server; the other one's
/// game is the same test in a process of its own, which is told where to find them.
template<class Fixture>
class TwoGames : public Fixture
{
protected:
    static bool IsOther() { return qEnvironmentVariableIsSet(Address); }

    // For the first
    /// The other one's desktop may be in another country: `de_DE.UTF-8`.
    void StartOther(QProcess &process, const Player &player, const QString &country = {})
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        const auto address = std::to_string(this->port) + ' ' + std::to_string(this->chatPort) + ' ' +
                             this->server->WebApi.Url() + ' ' + this->server->Players.IssueTicket(player);
        environment.insert(Address, QString::fromStdString(address));
        for (const auto *share : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"})
            environment.remove(share); // else it might leave this test to another process
        if (!country.isEmpty()) {
            environment.insert("LC_ALL", country);
            environment.remove("GAME_LANGUAGE");
        }
        process.setProcessEnvironment(environment);
        const auto *test = testing::UnitTest::GetInstance()->current_test_info();
        process.start(QCoreApplication::applicationFilePath(),
                      {QString("--gtest_filter=%1.%2").arg(test->test_suite_name(), test->name())});
        ASSERT_TRUE(StepUntil([&] { return this->server->GameServer.Find(player) != nullptr; }));
    }
    /// Waits for its end, and compares what it has reported.
    static void ExpectSameAsOther(QProcess &process, const Player &player)
    {
        while (!StepUntil([&] { return process.state() == QProcess::NotRunning; })) {
            // It gives up by itself, but a busy machine may take more than the time for one wait.
        }
        const auto output = process.readAll().toStdString();
        EXPECT_EQ(process.exitCode(), 0) << output;
        const auto kept = Describe(player, [&](Skill skill) { return player.Experiences.At(skill); });
        EXPECT_NE(output.find(Report + kept), std::string::npos) << kept << output;
    }

    // For the other
    void JoinFirst()
    {
        std::istringstream address(qgetenv(Address).toStdString());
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
    /// Says what its player has, and quits.
    void ReportAndQuit()
    {
        this->Synchronize();
        const auto &player = PlayerData::Instance();
        std::cout << Report
                  << Describe(player, [&](Skill skill) { return player.Skills.GetExperience(skill); })
                  << std::endl;
        this->QuitGame();
    }

private:
    static constexpr const char *Address = "STORY_OF_THE_FIRST"; ///< ports, web API and ticket
    static constexpr const char *Report = "The other one's client: ";

    /// What a client and the server must agree on.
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
