#pragma once

#include <string>

enum class DeploymentTarget { None, Development, Stage, Production };

/// A deployment: one set of servers and web pages, such as the test or the production servers.
struct DeploymentInfo {
    DeploymentTarget Target = DeploymentTarget::None;
    std::string ServerIp;
    int ServerPort = 0;
    bool EnableDebugTools = false;
    std::string DataServiceAppId;
    std::string BackendTitleId;
    std::string ChatServiceIp;
    int ChatServicePort = 0;
    std::string ApiUrl;            ///< base URL of the web API, without a trailing slash
    std::string FallbackDataUrl;   ///< a copy of the game data, used if the web API cannot deliver it
    std::string AccountServiceUrl; ///< without a trailing slash
    std::string ServerPublicKey;   ///< in PEM format, encrypts data that only the game server may read

    std::string SupportEmail;
    std::string StoreUrl;
    std::string StoreReviewUrl;
    std::string PatchNotesUrl;
    std::string DiscordUrl;
    /// The prefix of invitation links to clan chat rooms, followed by the room's code.
    std::string ClanInvitationUrl;
    std::string RedditUrl;
    std::string TwitterUrl;
    std::string InstagramUrl;
    std::string FacebookUrl;
};
