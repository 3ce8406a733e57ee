#include "data/loading/ConfigurationApiManager.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/StringUtilities.h"
#include "data/loading/FallbackGameConfigFetcher.h"
#include "engine/SkarvelinAPIManager.h"

TOLERANT_RECORD(BuildVersionInfo, RequiredBuildVersion, LatestBuildVersion)

Routine<std::optional<BuildVersionInfo>> ConfigurationApiManager::GetBuildVersionsAsync()
{
    try {
        const auto body = co_await SkarvelinAPIManager::Get("/Configuration/build-versions");
        Log::Info("Fetched build versions: " + body);
        co_return SkarvelinAPIManager::Read<BuildVersionInfo>(body);
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching build versions: ") + error.what());
        co_return std::nullopt;
    }
}

Routine<bool> ConfigurationApiManager::ShouldRedirectToStageAsync(double buildVersion)
{
    try {
        const auto version = NumberFormat::Invariant(buildVersion);
        const auto path = "/Configuration/should-redirect-to-stage-build?buildVersion=" + version;
        Log::Info("Checking if should redirect to stage with build version: " + version +
                  " from url: " + SkarvelinAPIManager::BaseApiUrl() + path);
        const auto body = co_await SkarvelinAPIManager::Get(path);
        Log::Info("Stage redirect response: " + body);
        co_return StringUtilities::ToBool(body);
    } catch (const std::exception &error) {
        Log::Error(std::string("Error checking if should redirect to stage: ") + error.what());
        co_return false;
    }
}

Routine<std::shared_ptr<ConfigData>> ConfigurationApiManager::FetchGameConfigDataAsync()
{
    try {
        co_return ConfigData::FromWebApi(co_await SkarvelinAPIManager::Get("/Configuration/game-data"));
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching game config data: ") + error.what());
    }
    try {
        co_return co_await FallbackGameConfigFetcher::FetchFromCloudflareAsync();
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching game config data from fallback: ") + error.what());
        co_return nullptr;
    }
}
