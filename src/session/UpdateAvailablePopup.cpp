#include "session/UpdateAvailablePopup.h"

#include <QCoreApplication>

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

Routine<bool> UpdateAvailablePopup::IsNeeded()
{
    const auto versions = co_await ConfigurationApiManager::GetBuildVersionsAsync();
    if (!versions)
        throw std::runtime_error("The web API does not tell the build versions");
    co_return versions->RequiredBuildVersion > Application::VersionNumber();
}

void UpdateAvailablePopup::Open()
{
    NetworkClient::Disconnect({}, true, true);
    StartDetached([]() -> Routine<> {
        while (Scenes::ActiveScene() != "MainMenu")
            co_await Clock::Seconds(0);
        Popups::Open<UpdateAvailablePopup>();
    }());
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
