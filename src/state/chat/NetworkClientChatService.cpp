/*
 * Runs the chat connection as a state machine: Down, Connecting, AwaitingAuthentication,
 * Authenticated. Connect starts a routine that opens the connection and sends the encrypted
 * session ticket; the server's reply arrives through OnMessage and completes the login in
 * OnAuthenticated. An established connection ends in OnEnd, whereas a failed attempt cleans up in
 * ConnectAndAuthenticate and raises OnConnectionFailed instead. The flag connectedManually spans
 * these steps and decides whether the player sees the chat open or an error.
 */
#include "state/chat/NetworkClientChatService.h"

#include "base/Log.h"
#include "base/RSAManager.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "transport/FramedTcpClient.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowResponse(ChatResponseType response)
{
    switch (response) {
    case ChatResponseType::OtherPlayerIsOffline:
        return Popups::ShowError("other_player_is_offline");
    case ChatResponseType::GenericSuccess:
        return Popups::ShowSuccess("request_success");
    case ChatResponseType::GenericFailure:
        return Popups::ShowError("request_failure");
    case ChatResponseType::MissingPriviledges:
        return Popups::ShowError("missing_priviledges");
    case ChatResponseType::None:
        return;
    }
}
} // namespace

NetworkClientChatService::~NetworkClientChatService()
{
    if (connection.Client)
        Log::Info("Disposing chat connection");
}

void NetworkClientChatService::Connect(bool manualOpen)
{
    Log::Info("Connecting to chat service...");
    // If the previous connection is lost, calls `OnEnd` for it now. A later call would close the new
    // connection.
    if (state > State::Connecting && !connection.IsConnected()) {
        // Clearing the flag keeps OnEnd from showing the offline popup, because a new attempt
        // starts right below. OnEnd sets the state to Down, so neither of the next two checks
        // returns early.
        connectedManually = false;
        OnEnd();
    }
    if (IsConnecting()) {
        connectedManually |= manualOpen; // So that the player sees an error if connecting fails.
        return Log::Info("Waiting for chat to authenticate us already.");
    }
    if (state == State::Authenticated) {
        Log::Info("Already connected to chat service. Chat can be opened");
        return OnReadyToOpenChat();
    }
    if (manualOpen)
        Popups::ShowLoading();
    connectedManually = manualOpen;
    state = State::Connecting;
    connecting.Start(ConnectAndAuthenticate());
}

// Success here only means that the ticket is on its way. The state stays AwaitingAuthentication
// until OnAuthenticated runs.
Routine<> NetworkClientChatService::ConnectAndAuthenticate()
{
    std::string failure;
    try {
        const auto *deployment = ActiveDeployment();
        if (!deployment)
            throw std::runtime_error("No deployment is active");
        // Encrypting comes before CreateClient, so if it throws, no new client has been created.
        const auto ticket =
            RSAManager::EncryptString(NetworkClient::SessionTicket, deployment->ServerPublicKey);
        connection.CreateClient(deployment->ChatServiceIp, deployment->ChatServicePort);
        co_await connection.Connect();
        Log::Info("Connected to chat service. Authenticating next.");
        state = State::AwaitingAuthentication;
        SendData(AuthenticationMessage{.SessionTicket = ticket});
        co_return;
    } catch (const std::exception &error) {
        // C++ does not allow co_await inside a catch block, so the text is kept and the cleanup
        // follows after it.
        failure = error.what();
    }
    co_await Clock::EndOfFrame();
    connection.Close();
    state = State::Down;
    HideLoadingAndReportFailure();
    Log::Warning("Exception encountered: " + failure);
    OnConnectionFailed();
}

void NetworkClientChatService::Disconnect()
{
    if (connection.IsConnected())
        connection.Client->Disconnect(); // `OnEnd` handles it like any other end of the connection.
}

Routine<bool> NetworkClientChatService::AttemptToReachServer()
{
    // This copy stays in the coroutine while it is suspended, so the code below does not depend on
    // the service still existing.
    const auto client = Instance().connection.Client;
    if (client && client->Connected()) {
        Log::Info("Pinging chat server");
        if (co_await ServerConnection::Send(client, ""))
            co_return true;
        Log::Error("Failed to send heartbeat to chat, connection may be lost.");
    }
    // The service may have been destroyed during the ping, so Exists must be checked before
    // Instance. The comparison relies on the order of the enum: in Down and Connecting there is no
    // established connection to end.
    if (Exists() && Instance().state > State::Connecting)
        Instance().connection.ReportEnd(client);
    co_return false;
}

void NetworkClientChatService::Send(const std::string &text)
{
    OnSending(text);
    if (connection.Client)
        sending.Start(SendOrDisconnect(text));
    else
        Log::Error("Can't send data - TcpClient is null!");
}

/// Sends a message. If that fails because the connection is lost, handles the end of the connection now.
Routine<> NetworkClientChatService::SendOrDisconnect(std::string text)
{
    // Holds on to the client used for this message, because connection.Client may be replaced by a
    // new attempt while the send is suspended.
    const auto client = connection.Client;
    // A failed send alone does not end the connection; the client must also report that it is no
    // longer connected.
    if (!co_await ServerConnection::Send(client, std::move(text)) && !client->Connected())
        connection.ReportEnd(client);
}

void NetworkClientChatService::OnMessage(ChatMessageType type, const Json &json)
{
    switch (type) {
    case ChatMessageType::ChatActionResponseMessage: {
        const auto response = FromJson<ChatActionResponseMessage>(json).ResponseType;
        ShowResponse(response);
        // For example, OtherPlayerIsOffline shows its error and then raises the event, while None
        // does neither.
        if (response != ChatResponseType::None && response != ChatResponseType::GenericSuccess)
            OnMessageRejected();
        return;
    }
    case ChatMessageType::ChatboxMessage:
        return OnReceiveChatboxMessage(FromJson<ChatboxMessage>(json));
    case ChatMessageType::ChatboxPrivateMessage:
        return OnReceivePrivateMessage(FromJson<ChatboxPrivateMessage>(json));
    case ChatMessageType::ChatUnblockMessage:
        return Popups::ShowSuccess("you_unblocked_player",
                                   {FromJson<ChatboxUnblockMessage>(json).PlayerToUnblock});
    case ChatMessageType::InformClientMuteMessage:
        return Popups::ShowLocalizedToast("game_title",
                                          FromJson<InformClientMuteMessage>(json).Muted
                                              ? "you_have_been_muted"
                                              : "your_mute_has_been_revoked",
                                          {}, {.customAnimationTime = 60});
    case ChatMessageType::AuthenticationCompleteMessage:
        return OnAuthenticated(FromJson<AuthenticationCompleteMessage>(json));
    default:
        return; // The other messages are only sent by clients.
    }
}

void NetworkClientChatService::OnAuthenticated(const AuthenticationCompleteMessage &message)
{
    // The settings must be stored before the events below are raised: loading the history reads
    // the disabled channels and blocked players from PlayerData.
    PlayerData::Instance().ToggleableSettings.DeserializeChannelSettings(message.ChatChannelSettings,
                                                                         message.BlockedPlayers);
    Popups::HideLoading();
    state = State::Authenticated;
    // Resetting the flag here means that losing this connection later closes it without the
    // offline popup, which is meant for a player who is still waiting.
    if (std::exchange(connectedManually, false))
        OnReadyToOpenChat();
    OnConnectedAndAuthenticated(message);
}

/// Closes the loading popup. Shows an error if the player has opened the chat and waits for the connection.
void NetworkClientChatService::HideLoadingAndReportFailure()
{
    Popups::HideLoading();
    if (std::exchange(connectedManually, false))
        Popups::ShowLocalized("chat_is_offline");
}

// Stops a pending attempt first, so that it cannot resume and change the state afterwards. The
// event comes last: a handler that calls Connect finds the state Down, and the loading popup of
// its new attempt is not hidden by this cleanup.
void NetworkClientChatService::OnEnd()
{
    connecting.StopAll();
    connection.Close();
    state = State::Down;
    HideLoadingAndReportFailure();
    OnDisconnectedFromChatServer();
}
