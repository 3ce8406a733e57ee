#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"
#include "transport/FramedTcpServer.h"

/// A port of the practice server. Handles the clients' messages on the main thread, in their order.
class ClientConnections
{
public:
    struct Owner {
        /// Called for each message, also if the client has disconnected since.
        std::function<void(const ClientPointer &, const Json &)> Receive;
        std::function<void(const ClientPointer &)> Leave;
    };
    /// The reason that a client receives when the server disconnects it.
    enum class Notice { Removed, Shutdown, None };

    /// Throws IoError if the port cannot be opened.
    ClientConnections(const std::string &address, int port, Owner owner);
    ~ClientConnections();

    /// Does nothing if the client has disconnected. A text that is too long for a frame is logged and not
    /// sent, because the client would close the connection.
    void Send(const Guid &client, std::string_view text);
    void Disconnect(const Guid &client, Notice notice = Notice::Removed);
    /// Returns whether the client responds to a sync request within 10 seconds.
    Routine<bool> IsResponding(Guid client);
    /// Calls `act` once the client has read everything that was sent to it until now. Never calls it if the
    /// client disconnects first.
    void WhenDelivered(const Guid &client, std::function<void()> act);

private:
    struct Inbox;

    Routine<> RequestSync(Guid client);

    std::shared_ptr<Inbox> inbox;
    std::shared_ptr<FramedTcpServer> server;
    Subscriptions subscriptions;
    std::map<Guid, std::vector<std::function<void()>>> callbacks; ///< callbacks of `WhenDelivered`, by client
    Routines routines;
};
