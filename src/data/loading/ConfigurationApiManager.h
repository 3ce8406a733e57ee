#pragma once

#include "data/loading/ConfigData.h"
#include "engine/Routine.h"

/// The builds that the servers know.
struct BuildVersionInfo {
    double RequiredBuildVersion = 0; ///< older ones are refused
    double LatestBuildVersion = 0;
};

/// What the web API tells about the game itself. A failed query is logged and gives an empty answer.
namespace ConfigurationApiManager
{
Routine<std::optional<BuildVersionInfo>> GetBuildVersionsAsync();
Routine<bool> ShouldRedirectToStageAsync(double buildVersion);
/// From the web API, else from the fallback copy; null when both fail.
Routine<std::shared_ptr<ConfigData>> FetchGameConfigDataAsync();
} // namespace ConfigurationApiManager
