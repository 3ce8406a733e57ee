/*
 * Fetches the required and latest build numbers, first decides once per program run whether to
 * move this build to the staging servers, and then compares the build with both numbers. A build
 * below the required number has its session ended, and one that is merely behind the latest is
 * told about the update. Failures are logged and end the check without a message to the player.
 */
#include "screens/lobby/GameVersionChecker.h"

#include <cmath>

#include "base/NumberFormat.h"
#include "engine/Application.h"
#include "session/GameManager.h"
#include "session/UpdateAvailablePopup.h"
#include "ui/popups/Popups.h"

using NumberFormat::Invariant;

namespace
{
double CutToTwoDecimals(double build)
{
    // Rounds down, so a build of 1.239 becomes 1.23.
    return std::floor(build * 100) / 100;
}

std::optional<double> OwnBuild()
{
    // A version that is not a number yields an empty result instead of an exception. `Check` then
    // skips the comparison, and `ShouldRedirectToStage` answers false.
    try {
        return Application::VersionNumber();
    } catch (const std::runtime_error &) {
        Log::Error("Failed to parse version string: " + Application::Version());
        return {};
    }
}
} // namespace

Routine<> GameVersionChecker::Check()
{
    try {
        const auto builds = co_await ConfigurationApiManager::GetBuildVersionsAsync();
        if (!builds)
            co_return Log::Error("Failed to fetch build versions");
        co_await RedirectOnce(*builds);
        const auto ownVersion = OwnBuild();
        if (!ownVersion)
            co_return;
        // With 1.25 required and 1.50 as the latest, build 1.00 must update, build 1.25 is only
        // offered the update, and build 1.50 gets neither.
        if (*ownVersion < builds->RequiredBuildVersion) {
            UpdateAvailablePopup::EndSessionAndOpen();
        } else if (*ownVersion < builds->LatestBuildVersion) {
            co_await OfferUpdate(builds->LatestBuildVersion);
        }
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching build versions: ") + error.what());
    }
}

Routine<> GameVersionChecker::RedirectOnce(BuildVersionInfo builds)
{
    // The flag is set before the first wait, so a check that fails or answers no is not repeated
    // either.
    if (std::exchange(CheckedForStageRedirect, true))
        co_return Log::Info("Already checked for stage redirect");
    Log::Info("Checking if we should redirect to stage");
    if (!co_await ShouldRedirectToStage(builds))
        co_return Log::Info("Not redirecting to stage");
    Log::Info("Redirecting to stage");
    co_await GameManager::Instance().ForceSetDeploymentTargetAndResetData(DeploymentTarget::Stage);
}

Routine<bool> GameVersionChecker::ShouldRedirectToStage(BuildVersionInfo buildInfoFromApi)
{
    const auto build = OwnBuild();
    if (!build)
        co_return false;
    const double ownVersion = *build, required = buildInfoFromApi.RequiredBuildVersion;
    Log::Info("We got client version: " + Invariant(ownVersion) +
              " and required version: " + Invariant(required));
    if (ownVersion <= required)
        co_return false;
    Log::Info("Client version is greater than required version. Checking if we should redirect to stage.");
    const double ownCut = CutToTwoDecimals(ownVersion), requiredCut = CutToTwoDecimals(required);
    Log::Info("Client major minor: " + Invariant(ownCut) + " and required major minor: " +
              Invariant(requiredCut) + ". Checking if we should redirect to stage.");
    // Being ahead only after the second decimal is not enough. With 1.231 required, build 1.239
    // stays because both are cut to 1.23, while build 1.25 goes on to ask the server.
    if (ownCut <= requiredCut)
        co_return false;
    co_return co_await ConfigurationApiManager::ShouldRedirectToStageAsync(ownVersion);
}

Routine<> GameVersionChecker::OfferUpdate(double latest)
{
    Log::Info("There's a newer client available but we don't need to force update it.");
    co_await Popups::UntilMessageIsClosed(); // the player may be reading why the connection was closed
    Popups::ShowLocalized("new_build_available", {NumberFormat::Plain(latest)});
}
