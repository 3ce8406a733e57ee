#pragma once

#include "messages/ChatMessages.h"
#include "session/ServerConnection.h"
#include "state/SceneSingleton.h"

/// The connection to the chat server. It does not reconnect automatically: call `Connect` whenever the player
/// opens the chat. Does not open the chat window itself.
class NetworkClientChatService : public SceneSingleton<NetworkClientChatService>
{
public:
    static inline Event<const AuthenticationCompleteMessage &> OnConnectedAndAuthenticated;
    static inline Event<const ChatboxMessage &> OnReceiveChatboxMessage;
    static inline Event<const ChatboxPrivateMessage &> OnReceivePrivateMessage;
    /// Raised when the server has rejected a message of the player. The error was already shown.
    static inline Event<> OnRefused;
    /// Raised once for each connection that has ended, whether client or server closed it.
    static inline Event<> OnDisconnectedFromChatServer;
    static inline Event<> OnConnectionFailed;
    /// Raised when the connection is ready after the player has asked to open the chat.
    static inline Event<> OnReadyToOpen;
    /// Raised with the text of each message that is to be sent, even without a connection.
    static inline Event<std::string_view> OnSending;

    ~NetworkClientChatService();

    /// Starts to connect and returns immediately. `manualOpen`: the player waits for the chat, so errors are
    /// shown.
    void Connect(bool manualOpen);
    /// Whether the client is connected and authenticated. The server ignores messages before that.
    bool IsConnected() const { return state == State::Authenticated && connection.IsConnected(); }
    /// Whether the client is connecting or waits for authentication.
    bool IsConnecting() const { return state == State::Connecting || state == State::AwaitingAuthentication; }
    /// Closes the connection. Does nothing if there is none.
    void Disconnect();
    /// Sends a keep-alive, and ends the connection if that fails. Static, because the game scene may be
    /// destroyed before the result is known.
    static Routine<bool> AttemptToReachServer();

    /// Starts to send the message. Errors are only logged.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const ChatMessageType>
    void SendData(const Message &message)
    {
        Send(ToJson(message));
    }

private:
    enum class State { Down, Connecting, AwaitingAuthentication, Authenticated };

    Routine<> ConnectAndAuthenticate();
    Routine<> SendOrDisconnect(std::string text);
    void Send(const std::string &text);
    void OnMessage(ChatMessageType type, const Json &json);
    void OnAuthenticated(const AuthenticationCompleteMessage &message);
    void HideLoadingAndReportFailure();
    void OnEnd();

    State state = State::Down;
    bool connectedManually = false;
    ServerConnection connection{{
        .Name = "NetworkClientChatService",
        .OnMessage = [this](int kind, const Json &json, DateTime) { OnMessage(ChatMessageType(kind), json); },
        .OnEnd = [this] { OnEnd(); },
    }};
    // Declared after `connection`, because these routines use it and have to be stopped first.
    Routines connecting;
    Routines sending;
};
