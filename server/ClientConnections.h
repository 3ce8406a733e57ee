#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"
#include "transport/FramedTcpServer.h"

/// All clients connected to one port of the server. Handles their messages on the main thread, in the order
/// in which they were sent.
class ClientConnections
{
public:
    struct Handlers {
        /// Called for each message, even if the client has already disconnected.
        std::function<void(const ClientPointer &, const Json &)> OnMessage;
        std::function<void(const ClientPointer &)> OnDisconnected;
    };
    /// The reason that the server sends to a client before it closes the connection.
    enum class Notice { Removed, Shutdown, None };

    /// Throws IoError if the port cannot be opened.
    ClientConnections(const std::string &address, int port, Handlers handlers);
    ~ClientConnections();

    /// Sends a message. Does nothing if the client has disconnected. A message that is too long for a frame
    /// is logged and not sent, because the client would close the connection.
    void Send(const Guid &client, std::string_view text);
    void Disconnect(const Guid &client, Notice notice = Notice::Removed);
    /// Returns whether the client responds within 10 seconds.
    Routine<bool> IsResponding(Guid client);
    /// Calls `callback` once the client has read everything that was sent to it until now. Never calls it if
    /// the client disconnects first.
    void WhenDelivered(const Guid &client, std::function<void()> callback);

private:
    struct Inbox;

    Routine<> RequestSync(Guid client);

    std::shared_ptr<Inbox> inbox;
    std::shared_ptr<FramedTcpServer> server;
    Subscriptions subscriptions;
    std::map<Guid, std::vector<std::function<void()>>> callbacks; ///< callbacks of `WhenDelivered`, by client
    Routines routines;
};
