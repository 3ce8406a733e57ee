#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "base/Subscriptions.h"
#include "engine/Routine.h"
#include "messages/NetworkMessage.h"
#include "transport/FramedTcpServer.h"

/// A port of the practice server at which clients come in. All that they send is handled on the main thread,
/// in order.
class ClientPort
{
public:
    struct Owner {
        /// Also when the client has left since: what he did last still counts.
        std::function<void(const ClientPointer &, const Json &)> Receive;
        std::function<void(const ClientPointer &)> Leave;
        /// Whether somebody has signed in there. All others are strangers, who hold no place for long.
        std::function<bool(const Guid &)> IsPlayer = [](auto &) { return false; };
    };
    /// What a client is told when the server ends its link.
    enum class Notice { Removed, Shutdown, None };

    /// That a port puts up with, far fewer than it has places. A test makes do with less.
    static inline size_t MostStrangers = 1000;

    /// Throws IoError when the port cannot be had.
    ClientPort(const std::string &address, int port, Owner owner);
    ~ClientPort();

    /// Nothing when he has left. A text that is too long for a frame is logged and not sent: the client would
    /// end the link.
    void Send(const Guid &client, std::string_view text);
    void Disconnect(const Guid &client, Notice notice = Notice::Removed);
    /// Whether the client says in time that it is still there.
    Routine<bool> IsThere(Guid client);
    /// Calls that once the client has read all that it has been sent until now, and never if it leaves
    /// before.
    void OnceRead(const Guid &client, std::function<void()> act);

private:
    struct Inbox;

    Routine<> AskWhatIsRead(Guid client);
    void MakeRoom();
    Routine<> SendStrangersAway();

    std::shared_ptr<Inbox> inbox;
    std::shared_ptr<FramedTcpServer> server;
    Subscriptions subscriptions;
    std::map<Guid, std::vector<std::function<void()>>>
        unread;                  ///< what to do then, for each who is being asked
    std::vector<Guid> newcomers; ///< the oldest first; some may have signed in or left since
    bool isWatchingThem = false;
    Routines routines;
};
