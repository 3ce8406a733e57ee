/*
 * Checks how the command-line parser fills its static settings, and how the deployment
 * configuration selects, overrides and exposes server data. The parser tests call the static
 * parser directly and read back its members. The configuration tests use either a small list of
 * deployments built on the spot or the shared instance with its built-in entries, whose addresses
 * and key are tested for consistency. The pass phrase test changes an environment variable of the
 * whole process and has to remove it again.
 */
#include <gtest/gtest.h>

#include "base/RSAManager.h"
#include "engine/CommandLineArgsHandler.h"
#include "engine/DeploymentConfig.h"

TEST(CommandLineArgsHandler, ReadsTheGameServersAddress)
{
    // An option takes whatever argument follows it, even one that looks like an option: in the
    // fourth case "-gamePort" becomes the host and still introduces the port 5. An option at the
    // end of the list has no value and changes nothing, the last of repeated options wins, and
    // text or a number too large for an int leaves the port at 0.
    const struct {
        std::vector<std::string> arguments;
        std::string host;
        int port;
    } cases[] = {
        {{"game", "-gameHost", "10.0.0.5", "-gamePort", "7777"}, "10.0.0.5", 7777},
        {{"game", "-gamePort", "abc", "-gameHost"}, "", 0},
        {{"game", "-gamePort", "1", "-gamePort", "2"}, "", 2},
        {{"game", "-gameHost", "-gamePort", "5"}, "-gamePort", 5},
        {{"game", "-gamePort", "99999999999"}, "", 0},
    };
    for (const auto &each : cases) {
        // Both members are static, so a value from the previous case must not leak into cases that
        // expect an empty host or port 0.
        CommandLineArgsHandler::GameHost.clear();
        CommandLineArgsHandler::GamePort = 0;
        CommandLineArgsHandler::ParseCommandLineArguments(each.arguments);
        EXPECT_EQ(CommandLineArgsHandler::GameHost, each.host);
        EXPECT_EQ(CommandLineArgsHandler::GamePort, each.port);
    }
}

TEST(CommandLineArgsHandler, ReadsThePhoneOption)
{
    CommandLineArgsHandler::ParseCommandLineArguments({"game", "-phone"});
    EXPECT_TRUE(CommandLineArgsHandler::UsePhoneLayout);
    // A call without the option has to switch the flag off again instead of keeping the result of
    // the previous call.
    CommandLineArgsHandler::ParseCommandLineArguments({"game"});
    EXPECT_FALSE(CommandLineArgsHandler::UsePhoneLayout);
}

TEST(DeploymentConfig, OverridesTheGameServerOutsideProduction)
{
    DeploymentInfo first{.Target = DeploymentTarget::Development, .ServerIp = "a", .ChatServiceIp = "chat"};
    DeploymentInfo second{.Target = DeploymentTarget::Development, .ServerIp = "b"};
    DeploymentInfo production{.Target = DeploymentTarget::Production, .ServerIp = "c"};
    // Two entries share the Development target; the lookup returns the first one in the list, so
    // "b" is never expected.
    DeploymentConfig config(DeploymentTarget::Development, {first, second, production});

    // A host without a port is incomplete, so it must not replace anything.
    config.TryToOverrideActiveDeployment("10.0.0.5", 0);
    EXPECT_EQ(config.GetActiveDeployment()->ServerIp, "a");
    config.TryToOverrideActiveDeployment("10.0.0.5", 7777);
    EXPECT_EQ(config.GetActiveDeployment()->ServerIp, "10.0.0.5");
    EXPECT_EQ(config.GetActiveDeployment()->ServerPort, 7777);
    // The override touches the server's address and port, while the chat address of the entry
    // stays as configured.
    EXPECT_EQ(config.GetActiveDeployment()->ChatServiceIp, "chat");

    // Here the override is complete, but it must have no effect while Production is the target.
    config.SetTarget(DeploymentTarget::Production);
    config.TryToOverrideActiveDeployment("10.0.0.5", 7777);
    EXPECT_EQ(config.GetActiveDeployment()->ServerIp, "c");
    EXPECT_EQ(config.GetDeployment(DeploymentTarget::Stage), nullptr);
}

TEST(DeploymentConfig, ContainsEveryTarget)
{
    for (const auto target :
         {DeploymentTarget::Development, DeploymentTarget::Stage, DeploymentTarget::Production}) {
        const auto *deployment = DeploymentConfig::Instance().GetDeployment(target);
        ASSERT_NE(deployment, nullptr);
        // Request paths bring their own leading slash, as in "/Clan/list", so a slash at the end
        // of the base URL would be doubled.
        EXPECT_FALSE(deployment->ApiUrl.ends_with('/'));
    }
}

TEST(DeploymentConfig, UsesOneDomainPerDeployment)
{
    const auto *stage = DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Stage);
    const std::string domain = stage->BackendTitleId;
    for (const auto &address :
         {stage->ServerIp, stage->ChatServiceIp, stage->ApiUrl, stage->FallbackDataUrl,
          stage->AccountServiceUrl, stage->SupportEmail, stage->StoreUrl, stage->StoreReviewUrl,
          stage->PatchNotesUrl, stage->DiscordUrl, stage->ClanInvitationUrl, stage->RedditUrl,
          stage->TwitterUrl, stage->InstagramUrl, stage->FacebookUrl})
        EXPECT_NE(address.find(domain), std::string::npos) << address;
}

TEST(DeploymentConfig, ContainsValidKeys)
{
    const auto *practice = DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    ASSERT_TRUE(practice);
    EXPECT_EQ(RSAManager::EncryptString("ticket", practice->ServerPublicKey).size(), 172);
    EXPECT_EQ(LocalPassPhrase().size(), 16);
}

TEST(LocalPassPhrase, IsConfigurableAndKeepsItsDefault)
{
    // The variable is read anew by each call: the same process first sees this value and, after
    // its removal, the default.
    setenv("SKARVELIN_PASS_PHRASE", "lamp on the quay", 1);
    EXPECT_EQ(LocalPassPhrase(), "lamp on the quay");
    unsetenv("SKARVELIN_PASS_PHRASE");
    EXPECT_EQ(LocalPassPhrase(), "kelda7runestone9");
}
