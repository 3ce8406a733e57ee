/*
 * Runs a bounded retry loop around one download and turns the answer into game data. Each response
 * except a rate-limited one goes through `ParseResponse`, which reports failed transfers and
 * unusable text alike as exceptions. A single handler then decides whether to wait and try again
 * or to pass the failure on to the caller.
 */
#include "data/loading/FallbackGameConfigFetcher.h"

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "engine/HttpClient.h"

namespace
{
constexpr int TooManyRequests = 429;
constexpr double MaxSecondsWithoutData = 20; ///< the download fails if no data arrives for this time

std::shared_ptr<ConfigData> ParseResponse(const HttpResponse &response)
{
    if (!response.Error.empty())
        throw std::runtime_error("Failed to load from Cloudflare CDN: " + response.Error);
    return FallbackGameConfigFetcher::ParseConfigData(response.Body);
}
} // namespace

Routine<std::shared_ptr<ConfigData>> FallbackGameConfigFetcher::FetchFromCloudflareAsync()
{
    for (int attempt = 1; attempt <= MAX_RETRIES; ++attempt) {
        const auto response =
            co_await HttpClient::Download(ActiveDeployment()->FallbackDataUrl, MaxSecondsWithoutData);
        // This is checked before parsing, because the body then holds no game data. It still uses
        // up one of the attempts.
        if (response.Status == TooManyRequests) {
            Log::Warning("Rate limit hit. Cooling down...");
        } else {
            try {
                co_return ParseResponse(response);
            } catch (const std::exception &error) {
                Log::Error("Error fetching from Cloudflare (Attempt " + std::to_string(attempt) + '/' +
                           std::to_string(MAX_RETRIES) + "): " + error.what());
                if (attempt == MAX_RETRIES || response.TimedOut) // the player has waited long enough
                    throw;
            }
        }
        // The wait stands after the handler, because C++ does not allow `co_await` inside a
        // `catch` block.
        co_await Clock::Seconds(RETRY_DELAY);
    }
    // Reached only if the last attempt was rate limited; other failures of that attempt are
    // rethrown above.
    throw std::runtime_error("Failed to fetch config data after multiple attempts");
}

std::shared_ptr<ConfigData> FallbackGameConfigFetcher::ParseConfigData(std::string_view jsonResponse)
{
    auto data = ConfigData::FromStoredText(jsonResponse);
    if (!data)
        throw std::runtime_error("Failed to parse config data from Cloudflare");
    Log::Info("Config data successfully fetched from Cloudflare.");
    return data;
}
