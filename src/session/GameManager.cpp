#include "session/GameManager.h"

#include "base/Enum.h"
#include "base/Log.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/DeploymentConfig.h"
#include "session/UpdateAvailablePopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
GenericPopup &ShowMessage(std::string_view textKey)
{
    auto &popup = Popups::Open<GenericPopup>(Markup::Localized(textKey));
    popup.CloseOnAnyClick = false;
    return popup;
}

/// Compares this version of the game with the version that the servers require. Returns `unordered` if the
/// web API does not respond.
Routine<std::partial_ordering> CompareVersions()
{
    try {
        co_return co_await UpdateAvailablePopup::CompareVersions();
    } catch (const std::exception &error) {
        Log::Warning("Weren't able to fetch settings to check if there's a build version mismatch. Issue "
                     "most likely on the server's end... Error:");
        Log::Error(error.what());
        co_return std::partial_ordering::unordered;
    }
}
} // namespace

Routine<> GameManager::DownloadDataAsync()
{
    retryOnClose = {};
    Log::Info("Trying to download config data...");
    const auto first = co_await TryToLoad(FullReadonlyDatabase::InitializeReadonlyDatabases(false));
    if (first == Result::Failed)
        ShowFailure("failed_to_fetch_databases");
    if (first != Result::Threw)
        co_return;

    Log::Warning("Fatal error loading databases - we can not proceed! Trying to redownload data from the "
                 "server as it could've been a local save issue.");
    const auto second = co_await TryToLoad(FullReadonlyDatabase::DownloadDataFromServerAndInitialize());
    if (second == Result::Loaded) {
        Log::Info("Successfully downloaded data from the server!");
    } else if (second != Result::Superseded) {
        Log::Error("Failed to download data from the server!");
        co_await CheckBuild();
    }
}

Routine<> GameManager::ForceResetAndDownloadEverything()
{
    Log::Info("Final attempt: ForceResetAndDownloadEverything");
    const auto last =
        co_await TryToLoad(FullReadonlyDatabase::ForceRedownloadData(), "Final attempt failed: ");
    if (last == Result::Failed || last == Result::Threw)
        ShowFailure("failed_to_fetch_databases");
}

Routine<> GameManager::ForceSetDeploymentTargetAndResetData(DeploymentTarget target)
{
    const auto name = EnumName(target);
    Log::Info("Setting active environment to " + name);
    if (ActiveDeployment()->Target == target)
        co_return Log::Info("Already on target: " + name + ". Not changing.");
    const auto *deployment = DeploymentConfig::Instance().GetDeployment(target);
    if (!deployment)
        co_return Log::Error("There is no deployment for " + name + ". Not changing.");

    SetActiveDeployment(*deployment);
    OnChangeDeployment();
    Log::Info("Active deployment: " + name);
    co_await Await<>([this](auto done) { routines.Start(LoadAndNotify([done] { done({}); })); });
    Log::Info("Set active deployment to: " + name);
}

/// Runs `load` and raises OnDataDownloaded if it succeeds.
Routine<GameManager::Result> GameManager::TryToLoad(Routine<bool> load, std::string_view errorPrefix)
{
    const auto target = ActiveDeployment()->Target;
    auto result = Result::Threw;
    try {
        result = co_await load ? Result::Loaded : Result::Failed;
    } catch (const std::exception &error) {
        Log::Error(std::string(errorPrefix) + error.what());
    }
    if (ActiveDeployment()->Target != target)
        co_return Result::Superseded;
    if (result == Result::Loaded) {
        DatabasesFullyInitialized = true;
        OnDataDownloaded();
    }
    co_return result;
}

/// Checks whether the game data is meant for another version of the game. Called if neither the saved nor the
/// downloaded data could be read. Stops if the client switches to other servers (`Target`) in the meantime.
Routine<> GameManager::CheckBuild()
{
    Log::Info("Trying to check for client version mismatch...");
    const auto target = ActiveDeployment()->Target;
    const auto build = co_await CompareVersions();
    if (ActiveDeployment()->Target != target)
        co_return;
    if (std::is_gt(build))
        co_return ShowFailure("client_build_ahead_of_server_info");
    if (std::is_lt(build)) {
        Log::Info("We're on an outdated client. Force updating");
        Popups::Open<UpdateAvailablePopup>();
        co_return;
    }
    if (std::is_eq(build)) {
        Log::Warning("We received a build mismatch from error from server but are up to date with versions "
                     "in configs. Most likely the server is lagging behind.");
        ShowMessage("failed_to_setup_databases");
    }
    co_await ForceResetAndDownloadEverything();
}

Routine<> GameManager::LoadAndNotify(std::function<void()> done)
{
    co_await DownloadDataAsync();
    done();
}

void GameManager::ShowFailure(std::string_view textKey)
{
    retryOnClose =
        ShowMessage(textKey).OnBeginHide.Subscribe([this] { routines.Start(DownloadDataAsync()); });
    OnDataInitFailed();
}
