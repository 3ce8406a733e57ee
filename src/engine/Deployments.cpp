#include "engine/DeploymentConfig.h"

#include <cstdlib>

namespace
{
/// For whoever runs such servers: docs/operating.md.
constexpr auto StageDomain = "stage.skarvelin.example", ProductionDomain = "skarvelin.example";
constexpr auto StageKey = "", ProductionKey = "";

/// The pages that the game only opens in a browser.
DeploymentInfo WithLinks(DeploymentInfo deployment, const std::string &site)
{
    deployment.StoreUrl = site + "/download";
    deployment.StoreReviewUrl = site + "/reviews";
    deployment.PatchNotesUrl = site + "/patch-notes";
    deployment.DiscordUrl = site + "/discord";
    deployment.RedditUrl = site + "/reddit";
    deployment.TwitterUrl = site + "/twitter";
    deployment.InstagramUrl = site + "/instagram";
    deployment.FacebookUrl = site + "/facebook";
    return deployment;
}

/// The practice server on this machine.
DeploymentInfo Development()
{
    DeploymentInfo practice{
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
        .ClanInvitationUrl = "https://rooms.example/",
    };
    return WithLinks(std::move(practice), "http://127.0.0.1:7712");
}

/// An environment in the game's own domain, which its operator fills with life.
DeploymentInfo Hosted(DeploymentTarget target, const std::string &domain, const char *publicKey)
{
    DeploymentInfo hosted{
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
        .ClanInvitationUrl = "https://rooms." + domain + '/',
    };
    return WithLinks(std::move(hosted), "https://" + domain);
}
} // namespace

DeploymentConfig &DeploymentConfig::Instance()
{
    static DeploymentConfig config(DeploymentTarget::DEPLOYMENT_TARGET,
                                   {Development(), Hosted(DeploymentTarget::Stage, StageDomain, StageKey),
                                    Hosted(DeploymentTarget::Production, ProductionDomain, ProductionKey)});
    return config;
}

std::string_view LocalPassPhrase()
{
    const char *setting = std::getenv("SKARVELIN_PASS_PHRASE");
    return setting && *setting ? setting : "kelda7runestone9";
}
