/*
 * Probes the game server, and then the chat if it exists, when the player returns to the app,
 * because a connection can be lost while the app is in the background.
 */
#include "state/account/NetworkClientMobileConnectionChecker.h"

#include "base/Log.h"
#include "engine/Application.h"
#include "engine/Scenes.h"
#include "session/NetworkClient.h"
#include "state/chat/NetworkClientChatService.h"

NetworkClientMobileConnectionChecker::NetworkClientMobileConnectionChecker()
{
    const auto check = [this](bool isBack) {
        if (isBack)
            routines.Start(AttemptToReachServerAsync());
    };
    subscriptions.Subscribe(Application::OnApplicationFocus, check);
    // The pause event reports leaving as true, the opposite of the focus event, so it is inverted.
    subscriptions.Subscribe(Application::OnApplicationPause, [check](bool paused) { check(!paused); });
}

Routine<> NetworkClientMobileConnectionChecker::AttemptToReachServerAsync()
{
    if (Scenes::ActiveScene() != "Game") {
        Log::Info("Not checking active connection outside of Game scene.");
        co_return;
    }
    if (!co_await NetworkClient::AttemptToReachServer())
        Log::Info("Disconnecting player due to connection loss.");
    // Tested only after the first wait, as the chat service may have gone in the meantime.
    if (NetworkClientChatService::Exists() && !co_await NetworkClientChatService::AttemptToReachServer())
        Log::Info("Disconnecting player from chat due to connection loss.");
}
