#pragma once

#include "messages/ChatMessages.h"
#include "session/ServerConnection.h"
#include "state/SceneSingleton.h"

/// The connection to the chat server. Does not reconnect automatically: call `Connect` when the player opens
/// the chat.
class NetworkClientChatService : public SceneSingleton<NetworkClientChatService>
{
public:
    static inline Event<const AuthenticationCompleteMessage &> OnConnectedAndAuthenticated;
    static inline Event<const ChatboxMessage &> OnReceiveChatboxMessage;
    static inline Event<const ChatboxPrivateMessage &> OnReceivePrivateMessage;
    /// Raised when the server has rejected a message that the player sent. The player has already seen the
    /// error.
    static inline Event<> OnMessageRejected;
    /// Raised once when a connection ends, no matter whether the client or the server closed it.
    static inline Event<> OnDisconnectedFromChatServer;
    static inline Event<> OnConnectionFailed;
    /// Raised when the connection is ready after the player has asked to open the chat.
    static inline Event<> OnReadyToOpenChat;
    /// Raised with the text of each message before it is sent, even without a connection.
    static inline Event<std::string_view> OnSending;

    ~NetworkClientChatService();

    /// Starts to connect and returns immediately. Set `manualOpen` if the player has opened the chat: then
    /// errors are shown.
    void Connect(bool manualOpen);
    /// Whether the client is connected and authenticated. Before that, the server ignores its messages.
    bool IsConnected() const { return state == State::Authenticated && connection.IsConnected(); }
    /// Whether the client is connecting or waits for authentication.
    bool IsConnecting() const { return state == State::Connecting || state == State::AwaitingAuthentication; }
    /// Closes the connection, if there is one.
    void Disconnect();
    /// Sends a keep-alive, and ends the connection if that fails. Returns whether the server can be reached.
    /// Static, because the game scene may be destroyed before the result is known.
    static Routine<bool> AttemptToReachServer();

    /// Sends the message in the background. Errors are only logged.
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
    // Declared after `connection`, so that these routines are stopped before the connection that they use is
    // destroyed.
    Routines connecting;
    Routines sending;
};
