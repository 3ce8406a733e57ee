#pragma once

#include "messages/ChatMessages.h"
#include "session/ServerConnection.h"
#include "state/SceneSingleton.h"

/// The player's link to the chat server. It never connects again by itself: whatever opens the chat asks
/// `Connect`, which does so when the link is down. It opens no window.
class NetworkClientChatService : public SceneSingleton<NetworkClientChatService>
{
public:
    static inline Event<const AuthenticationCompleteMessage &> OnConnectedAndAuthenticated;
    static inline Event<const ChatboxMessage &> OnReceiveChatboxMessage;
    static inline Event<const ChatboxPrivateMessage &> OnReceivePrivateMessage;
    /// What the player has written was not said. He has been told why.
    static inline Event<> OnRefused;
    /// Once for each link that has stood, whoever ended it.
    static inline Event<> OnDisconnectedFromChatServer;
    static inline Event<> OnConnectionFailed;
    /// The player has asked for the chat, and the link is ready for him.
    static inline Event<> OnReadyToOpen;
    /// With the text of each message that is to be sent, also while there is no link.
    static inline Event<std::string_view> OnSending;

    ~NetworkClientChatService();

    /// Returns at once. `manualOpen`: the player waits for it.
    void Connect(bool manualOpen);
    /// And let in: before that the server hears nothing that is sent.
    bool IsConnected() const { return state == State::Authenticated && link.IsConnected(); }
    /// Neither up nor down yet.
    bool IsConnecting() const { return state == State::Connecting || state == State::AwaitingAuthentication; }
    /// At the player's wish. Does nothing while the link is down.
    void Disconnect();
    /// Sends a sign of life. The link ends when that fails. The scene may be gone by then.
    static Routine<bool> AttemptToReachServer();

    /// It is on its way when this returns, or lost with a line in the log.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const ChatMessageType>
    void SendData(const Message &message)
    {
        Send(ToJson(message));
    }

private:
    enum class State { Down, Connecting, AwaitingAuthentication, Authenticated };

    Routine<> Reach();
    Routine<> Deliver(std::string text);
    void Send(const std::string &text);
    void OnMessage(ChatMessageType type, const Json &json);
    void OnAuthenticated(const AuthenticationCompleteMessage &message);
    void StopWaiting();
    void OnEnd();

    State state = State::Down;
    bool connectedManually = false;
    ServerConnection link{{
        .Name = "NetworkClientChatService",
        .OnMessage = [this](int kind, const Json &json, DateTime) { OnMessage(ChatMessageType(kind), json); },
        .OnEnd = [this] { OnEnd(); },
    }};
    // These use the link, and stop before it goes.
    Routines attempt;
    Routines sending;
};
