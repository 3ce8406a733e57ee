#include "data/loading/ConfigurationApiManager.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/loading/FallbackGameConfigFetcher.h"
#include "engine/SkarvelinAPIManager.h"

namespace
{
std::string ToLower(std::string_view text)
{
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), [](std::uint8_t c) { return char(std::tolower(c)); });
    return lower;
}

std::optional<BuildVersionInfo> ReadBuildVersions(const std::string &text)
{
    const auto json = ParseJson(text);
    if (json.is_null())
        return std::nullopt;
    const auto *object = json.if_object();
    if (!object)
        throw JsonError("expected an object");
    BuildVersionInfo versions;
    for (const auto &member : *object) {
        const auto name = ToLower(member.key());
        if (name == "requiredbuildversion")
            versions.RequiredBuildVersion = Codecs::Number(member.value());
        else if (name == "latestbuildversion")
            versions.LatestBuildVersion = Codecs::Number(member.value());
    }
    return versions;
}

bool ReadBool(const std::string &text)
{
    constexpr auto blanks = " \t\r\n";
    const auto start = text.find_first_not_of(blanks);
    const auto word =
        start == text.npos
            ? std::string()
            : ToLower(std::string_view(text).substr(start, text.find_last_not_of(blanks) + 1 - start));
    if (word != "true" && word != "false")
        throw std::invalid_argument("expected true or false, not \"" + text + '"');
    return word == "true";
}
} // namespace

Routine<std::optional<BuildVersionInfo>> ConfigurationApiManager::GetBuildVersionsAsync()
{
    try {
        const auto body = co_await SkarvelinAPIManager::Get("/Configuration/build-versions");
        Log::Info("Fetched build versions: " + body);
        co_return ReadBuildVersions(body);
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
        co_return ReadBool(body);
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
