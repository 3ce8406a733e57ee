#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/DateTime.h"
#include "base/Subscriptions.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"

class FramedTcpClient;

/// The client's link to one of the game's servers. It connects, reads and logs on other threads. Its owner
/// hears of all that on the main one, in the order in which it happened, and never of a client that has been
/// replaced or closed since.
class ServerConnection
{
public:
    using ClientPointer = std::shared_ptr<FramedTcpClient>;
    struct Owner {
        std::string Name; ///< for the log
        /// The server's clock showed `sent` when it made the message.
        std::function<void(int kind, const Json &message, DateTime sent)> OnMessage;
        std::function<void()> OnEnd; ///< not after a connect that has failed
    };

    explicit ServerConnection(Owner owner);
    ~ServerConnection();

    /// Null while there is no link; it may still be connecting.
    ClientPointer Client;

    /// Makes the client, in place of an older one. Throws std::logic_error when the address is none.
    void Open(const std::string &address, int port);
    /// Throws when the server cannot be reached in time.
    Routine<> Connect();
    /// Nothing more is heard of it.
    void Close();
    bool IsConnected() const;

    /// True when it is on its way. The empty text is a sign of life. The link may go meanwhile.
    static Routine<bool> Send(ClientPointer client, std::string text);
    /// For an end of which no event tells. What has come before runs first, for the last may say why.
    void EndInTurn(ClientPointer client);

    /// From any thread but only while this lives: a frame that the client has brought. Throws JsonError when
    /// it is no message.
    void Receive(std::string_view text) const;

private:
    struct Inbox;

    const std::shared_ptr<Inbox> inbox;
    Subscriptions events;
};
