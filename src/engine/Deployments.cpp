#include "engine/DeploymentConfig.h"

#include <cstdlib>

namespace
{
/// Replace these values to run your own servers. See docs/operating.md.
constexpr auto StageDomain = "stage.skarvelin.example", ProductionDomain = "skarvelin.example";
constexpr auto StagePublicKey = "", ProductionPublicKey = "";

/// Returns the deployment for the practice server on this computer. It has no patch notes, reviews or
/// community pages, so the game hides the buttons for them.
DeploymentInfo Development()
{
    return {
        .Target = DeploymentTarget::Development,
        .ServerIp = "127.0.0.1",
        .ServerPort = 7710,
        .EnableDebugTools = true,
        .BackendTitleId = "practice",
        .ChatServiceIp = "127.0.0.1",
        .ChatServicePort = 7711,
        .ApiUrl = "http://127.0.0.1:7712",
        .FallbackDataUrl = "http://127.0.0.1:7712/configData.json",
        .AccountServiceUrl = "http://127.0.0.1:7712/Account",
        .ServerPublicKey = R"(-----BEGIN PUBLIC KEY-----
MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQDUh1tmcMs8CKMWRfnMNKsU4xQu
ZD4RXUaQxRrJPs76oFmy1ljRdl9DP4niaF/hmEKXbs59dpp5bVcltVcAccmxPYVD
+AeQo5Q/dCE7NfSdb/p5Dx2wtMaQx5KXluYjnOQFjmLtTiZg18U5kCS9axhDpMF+
EcwoIVkI+1KHBGw8HwIDAQAB
-----END PUBLIC KEY-----
)",
        .SupportEmail = "support@skarvelin.example",
        .StoreUrl = "http://127.0.0.1:7712/download",
        .ClanInvitationUrl = "https://rooms.example/",
    };
}

/// Returns a deployment whose servers are subdomains of `domain`.
DeploymentInfo Hosted(DeploymentTarget target, const std::string &domain, const char *publicKey)
{
    const auto site = "https://" + domain;
    return {
        .Target = target,
        .ServerIp = "game." + domain,
        .ServerPort = 7710,
        .EnableDebugTools = target != DeploymentTarget::Production,
        .BackendTitleId = domain,
        .ChatServiceIp = "chat." + domain,
        .ChatServicePort = 7711,
        .ApiUrl = "https://api." + domain,
        .FallbackDataUrl = "https://data." + domain + "/configData.json",
        .AccountServiceUrl = "https://account." + domain,
        .ServerPublicKey = publicKey,
        .SupportEmail = "support@" + domain,
        .StoreUrl = site + "/download",
        .StoreReviewUrl = site + "/reviews",
        .PatchNotesUrl = site + "/patch-notes",
        .DiscordUrl = site + "/discord",
        .ClanInvitationUrl = "https://rooms." + domain + '/',
        .RedditUrl = site + "/reddit",
        .TwitterUrl = site + "/twitter",
        .InstagramUrl = site + "/instagram",
        .FacebookUrl = site + "/facebook",
    };
}
} // namespace

DeploymentConfig &DeploymentConfig::Instance()
{
    static DeploymentConfig config(
        DeploymentTarget::DEPLOYMENT_TARGET,
        {Development(), Hosted(DeploymentTarget::Stage, StageDomain, StagePublicKey),
         Hosted(DeploymentTarget::Production, ProductionDomain, ProductionPublicKey)});
    return config;
}

std::string_view LocalPassPhrase()
{
    const char *setting = std::getenv("SKARVELIN_PASS_PHRASE");
    return setting && *setting ? setting : "kelda7runestone9";
}
