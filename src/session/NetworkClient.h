#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/Routine.h"
#include "messages/AccountMessages.h"
#include "session/BackendLoginResult.h"
#include "session/NetworkEvents.h"
#include "session/ServerConnection.h"

/// The session with the game server: there is at most one, from a sign-in to the next `Disconnect`.
class NetworkClient : public NetworkEvents
{
public:
    static ServerConnection Connection;
    /// Its client. Null while there is no link; it may still be connecting.
    static inline const ServerConnection::ClientPointer &TcpClient = Connection.Client;
    /// The snapshot of the last sign-in.
    static inline std::optional<LoginDataMessage> SessionLoginData;
    static inline std::string OurUsername;

    static inline std::optional<::BackendLoginResult> BackendLoginResult;
    static inline std::string SessionTicket;
    /// There is a link, and the snapshot has not come yet. No form is shown meanwhile.
    static inline bool IsSigningIn = false;
    /// False keeps the session closed: the player has called the sign-in off.
    static inline bool CanConnect = true;
    /// Ends another live session of the account at the next sign-in, without asking.
    static inline bool ForceDisconnectPreviousClientOnLogin = false;
    /// With the text of each message that is to be sent, also while there is no link.
    static inline Event<std::string_view> OnSending;

    /// At the start of the game: registers the session's rows and tells the loading popup of the link.
    static void Initialize();

    /// Opens the link and presents the ticket. Returns at once: what comes of it are events and popups.
    static void SetupClient(std::optional<::BackendLoginResult> result = {});
    static bool IsConnected();
    /// Presents the ticket again on the open link.
    static void SendSessionTicket(bool forceLogIn);
    /// Ends the link, and goes on with the sign-in in this way. Whatever ends or replaces the session stops
    /// it.
    static void ContinueWithoutConnection(Routine<> routine);
    /// Sends a sign of life. The session ends when the link does not take it.
    static Routine<bool> AttemptToReachServer();

    /// Ends the session. Without one, it still raises the event and changes the scene as asked.
    static void Disconnect(std::optional<std::string> reasonLocalized, bool raiseEvent, bool loadMainMenu);

    /// The one way to send a message. It leaves when the frame ends, or is lost with a line in the log.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const MessageType>
    static void SendData(const Message &message)
    {
        Send(message.MsgType, &message, RecordOf<Message>());
    }
    /// Sends it behind the loading popup, which the answer hides. False while the same is on its way already:
    /// then the popup only shows that again.
    template<AnyMessage Message>
    static bool SendAndWait(const Message &message)
    {
        return SendOnce(message.MsgType, &message, RecordOf<Message>());
    }

private:
    static bool SendOnce(int number, const void *message, const RecordType &type);
    static void Send(int number, const void *message, const RecordType &type);
};
