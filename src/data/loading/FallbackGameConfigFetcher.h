#pragma once

#include "data/loading/ConfigData.h"
#include "engine/Routine.h"

/// Gets the game data from a copy in a content-delivery network, for when the web API cannot deliver it.
namespace FallbackGameConfigFetcher
{
inline constexpr int MAX_RETRIES = 3;
inline constexpr double RETRY_DELAY = 2; ///< seconds

/// Throws when all attempts fail.
Routine<std::shared_ptr<ConfigData>> FetchFromCloudflareAsync();
std::shared_ptr<ConfigData> ParseConfigData(std::string_view jsonResponse);
} // namespace FallbackGameConfigFetcher
