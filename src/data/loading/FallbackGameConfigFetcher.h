#pragma once

#include "data/loading/ConfigData.h"
#include "engine/Routine.h"

/// Downloads the game data from a copy in a content delivery network. Used if the web API fails.
namespace FallbackGameConfigFetcher
{
inline constexpr int MAX_RETRIES = 3;
inline constexpr double RETRY_DELAY = 2; ///< seconds

/// Downloads the game data. Throws if all attempts fail.
Routine<std::shared_ptr<ConfigData>> FetchFromCloudflareAsync();
std::shared_ptr<ConfigData> ParseConfigData(std::string_view jsonResponse);
} // namespace FallbackGameConfigFetcher
