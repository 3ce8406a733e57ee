#pragma once

#include "data/loading/ConfigData.h"
#include "engine/Routine.h"

/// The client versions that the server reports.
struct BuildVersionInfo {
    double RequiredBuildVersion = 0; ///< older clients are rejected
    double LatestBuildVersion = 0;
};

/// Requests the supported client versions and the game data from the web API. Failed requests are logged and
/// return an empty result.
namespace ConfigurationApiManager
{
Routine<std::optional<BuildVersionInfo>> GetBuildVersionsAsync();
/// Whether this client version has to use the staging servers.
Routine<bool> ShouldRedirectToStageAsync(double buildVersion);
/// Downloads the game data from the web API or a fallback server. Returns `nullptr` if both fail.
Routine<std::shared_ptr<ConfigData>> FetchGameConfigDataAsync();
} // namespace ConfigurationApiManager
