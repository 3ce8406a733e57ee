/*
 * Tracks whether the data is loaded and whether the player has just left the game, and emits
 * `OnChanged` after each update so that the buttons can follow.
 */
#include "screens/lobby/LoginAvailability.h"

#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "session/GameManager.h"
#include "session/NetworkClient.h"

LoginAvailability::LoginAvailability()
    : hasData(GameManager::DatabasesFullyInitialized),
      downloads(GameManager::OnDataDownloaded.Subscribe([this] { Set(hasData, true); })),
      deployments(GameManager::OnChangeDeployment.Subscribe([this] { Set(hasData, false); }))
{
    // Login data from a session at this point means that the player comes from the game, so the
    // two-second wait begins.
    if (NetworkClient::SessionLoginData)
        routines.Start(WaitAfterLeavingGame());
}

bool LoginAvailability::LacksServerKey()
{
    const auto *deployment = ActiveDeployment();
    return deployment && deployment->ServerPublicKey.empty();
}

Routine<> LoginAvailability::WaitAfterLeavingGame()
{
    Set(justLeftGame, true);
    co_await Clock::Seconds(2);
    Set(justLeftGame, false);
}

void LoginAvailability::Set(bool &condition, bool value)
{
    // Stored before the event, so handlers that call `IsOpen` see the new state.
    condition = value;
    OnChanged();
}
