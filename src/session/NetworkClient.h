#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/Routine.h"
#include "messages/AccountMessages.h"
#include "session/BackendLoginResult.h"
#include "session/NetworkEvents.h"
#include "session/ServerConnection.h"

/// The player's session on the game server. There is at most one. It starts with SetupClient and ends with
/// Disconnect.
class NetworkClient : public NetworkEvents
{
public:
    static ServerConnection Connection;
    /// The session's TCP client, which may still be connecting. `nullptr` if there is none.
    static inline const ServerConnection::ClientPointer &TcpClient = Connection.Client;
    /// The player's data that the server sent at the last sign-in.
    static inline std::optional<LoginDataMessage> SessionLoginData;
    static inline std::string OurUsername;

    static inline std::optional<::BackendLoginResult> BackendLoginResult;
    static inline std::string SessionTicket;
    /// True from the start of the connection until the server has sent the player's data.
    static inline bool IsSigningIn = false;
    /// If false, SetupClient does nothing, because the player has cancelled the sign-in.
    static inline bool CanConnect = true;
    /// If true, the next sign-in disconnects another client that uses the same account, without asking the
    /// player.
    static inline bool ForceDisconnectPreviousClientOnLogin = false;
    /// Raised with the JSON text of each outgoing message, even if there is no connection.
    static inline Event<std::string_view> OnSending;

    /// Called once when the game starts. Registers the session's message handlers and connects the loading
    /// popup to the session.
    static void Initialize();

    /// Connects to the game server and signs in. Returns immediately. Events and popups report the result.
    static void SetupClient(std::optional<::BackendLoginResult> result = {});
    static bool IsConnected();
    /// Signs in on the existing connection. `forceLogIn` disconnects another client that uses the same
    /// account.
    static void SendSessionTicket(bool forceLogIn);
    /// Closes the connection and runs `routine`, which continues the sign-in. The routine is stopped if the
    /// session ends or a new connection is opened.
    static void ContinueWithoutConnection(Routine<> routine);
    /// Sends a keep-alive message. Ends the session and returns false if that fails.
    static Routine<bool> AttemptToReachServer();

    /// Ends the session, if there is one. `raiseEvent` raises OnDisconnectedFromServer, and `loadMainMenu`
    /// loads the main menu. Both also work without a session.
    static void Disconnect(std::optional<std::string> reasonLocalized, bool raiseEvent, bool loadMainMenu);

    /// Sends a message to the game server at the end of the frame. Without a connection, logs an error and
    /// drops the message.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const MessageType>
    static void SendData(const Message &message)
    {
        Send(message.MsgType, &message, RecordOf<Message>());
    }
    /// Sends a request, and lets the player wait: shows the loading popup until the response arrives. If
    /// `ExpectedResponses` lists the request and an identical one is still unanswered, only shows the popup
    /// and returns false.
    template<AnyMessage Message>
    static bool SendAndWait(const Message &message)
    {
        return SendOnce(message.MsgType, &message, RecordOf<Message>());
    }

private:
    static bool SendOnce(int number, const void *message, const RecordType &type);
    static void Send(int number, const void *message, const RecordType &type);
};
