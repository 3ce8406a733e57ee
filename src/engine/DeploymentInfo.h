#pragma once

#include <string>

enum class DeploymentTarget { None, Development, Stage, Production };

/// One environment of the game's servers: where they are and how the client talks to them.
struct DeploymentInfo {
    DeploymentTarget Target = DeploymentTarget::None;
    std::string ServerIp;
    int ServerPort = 0;
    bool EnableDebugTools = false;
    std::string DataServiceAppId;
    std::string BackendTitleId;
    std::string ChatServiceIp;
    int ChatServicePort = 0;
    std::string ApiUrl;            ///< of the web API, without a slash at its end
    std::string FallbackDataUrl;   ///< a copy of the game data, for when the web API cannot deliver it
    std::string AccountServiceUrl; ///< without a slash at its end
    std::string ServerPublicKey;   ///< PEM; for what only the game server may read

    std::string SupportEmail;
    std::string StoreUrl;
    std::string StoreReviewUrl;
    std::string PatchNotesUrl;
    std::string DiscordUrl;
    std::string ClanInvitationUrl; ///< where links to a clan's own chat room begin; a code follows
    std::string RedditUrl;
    std::string TwitterUrl;
    std::string InstagramUrl;
    std::string FacebookUrl;
};
