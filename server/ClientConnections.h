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
    /// What a client is told when the server ends its link.
    enum class Notice { Removed, Shutdown, None };

    /// Throws IoError when the port cannot be had.
    ClientConnections(const std::string &address, int port, Owner owner);
    ~ClientConnections();

    /// Does nothing if the client has disconnected. A text that is too long for a frame is logged and not
    /// sent, because the client would close the connection.
    void Send(const Guid &client, std::string_view text);
    void Disconnect(const Guid &client, Notice notice = Notice::Removed);
    /// Whether the client says in time that it is still there.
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
    std::map<Guid, std::vector<std::function<void()>>> unread; ///< what `WhenDelivered` will call, by client
    Routines routines;
};
