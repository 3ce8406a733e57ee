#include "session/UpdateAvailablePopup.h"

#include <QCoreApplication>

#include "base/NumberFormat.h"
#include "data/loading/ConfigurationApiManager.h"
#include "engine/Application.h"
#include "engine/Scenes.h"
#include "engine/WebLink.h"
#include "session/NetworkClient.h"
#include "ui/popups/OpenPopup.h"

UpdateAvailablePopup::UpdateAvailablePopup()
{
    // Closing this popup quits the game, so only the player may close it.
    HidePopupOnTabChange = false;
    CloseFromBackgroundClick = false;
    KeepWhenAllClose = true;
    WhileActive(update.OnClick, [this] { OnUpdateButtonPressed(); });
}

Routine<std::partial_ordering> UpdateAvailablePopup::CompareVersions()
{
    const auto versions = co_await ConfigurationApiManager::GetBuildVersionsAsync();
    if (!versions)
        throw std::runtime_error("The web API did not return the build versions");
    Log::Info("Required build version: " + NumberFormat::Invariant(versions->RequiredBuildVersion));
    co_return Application::VersionNumber() <=> versions->RequiredBuildVersion;
}

void UpdateAvailablePopup::EndSessionAndOpen()
{
    Log::Info("We're on an outdated client. Force updating");
    NetworkClient::Disconnect({}, true, true);
    StartDetached([]() -> Routine<> {
        while (Scenes::ActiveScene() != "MainMenu")
            co_await Clock::Seconds(0);
        Popups::Open<UpdateAvailablePopup>();
    }());
}

Routine<bool> UpdateAvailablePopup::EndSessionAndOpenIfNeeded()
{
    const bool isNeeded = std::is_lt(co_await CompareVersions());
    if (isNeeded)
        EndSessionAndOpen();
    co_return isNeeded;
}

void UpdateAvailablePopup::Setup()
{
    SetUpCloseAction([] { QCoreApplication::quit(); });
    Show();
}

void UpdateAvailablePopup::OnUpdateButtonPressed()
{
    Log::Info("Opening update page for Android");
    WebLink::Open(&DeploymentInfo::StoreUrl);
}
