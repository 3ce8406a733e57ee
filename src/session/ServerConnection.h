#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/DateTime.h"
#include "base/Subscriptions.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"

class FramedTcpClient;

/// A connection to one of the game's servers. Connecting, reading and logging run on other threads. The
/// callbacks are called on the main thread, in order, and never for a connection that has been
/// closed or replaced.
class ServerConnection
{
public:
    using ClientPointer = std::shared_ptr<FramedTcpClient>;
    struct Callbacks {
        std::string Name; ///< name for log messages
        /// Called for each message. `sent` is the time when the server created it, according to the server's
        /// clock.
        std::function<void(int type, const Json &message, DateTime sent)> OnMessage;
        std::function<void()> OnEnd; ///< called when the connection has ended, but not if Connect has failed
    };

    explicit ServerConnection(Callbacks callbacks);
    ~ServerConnection();

    /// The TCP client, which may still be connecting. `nullptr` if there is none.
    ClientPointer Client;

    /// Creates the TCP client for this address, but does not connect it yet. Throws std::logic_error if the
    /// address is invalid.
    void CreateClient(const std::string &address, int port);
    /// Connects the TCP client. Throws if the server cannot be reached in time.
    Routine<> Connect();
    /// Closes the connection. No callbacks are called afterwards.
    void Close();
    bool IsConnected() const;

    /// Sends a message and returns whether it has been written to the socket. An empty text is used as
    /// keep-alive. The connection may be closed while this routine waits.
    static Routine<bool> Send(ClientPointer client, std::string text);
    /// Reports that the connection has ended, for example because sending has failed. Calls OnEnd after all
    /// messages that have already arrived, because the last one may contain the reason.
    void ReportEnd(ClientPointer client);

    /// Handles a received message. May be called from any thread while this object exists. Throws JsonError
    /// if the text is not a valid message.
    void Receive(std::string_view text) const;

private:
    struct Inbox;

    const std::shared_ptr<Inbox> inbox;
    Subscriptions events;
};
