#pragma once

#include "transport/TransportEvent.h"

class FramedTcpClient;

/// What a client tells its owner, mostly on network threads.
struct FramedTcpClientEvents {
    template<class Data>
    using ClientEvent = TransportEvent<FramedTcpClient, Data>;

    ClientEvent<EventArgs> AuthenticationSucceeded{"AuthenticationSucceeded"};
    ClientEvent<EventArgs> AuthenticationFailure{"AuthenticationFailure"};
    /// One message at a time, in the order in which they were sent. The next is read when the handlers of
    /// this one have returned.
    ClientEvent<MessageReceivedEventArgs> MessageReceived{"MessageReceived"};
    /// In place of MessageReceived when that has no handler.
    ClientEvent<StreamReceivedEventArgs> StreamReceived{"StreamReceived"};
    /// On the thread that connects.
    ClientEvent<ConnectionEventArgs> ServerConnected{"ServerConnected"};
    ClientEvent<DisconnectionEventArgs> ServerDisconnected{"ServerDisconnected"};
    ClientEvent<ExceptionEventArgs> ExceptionEncountered{"ExceptionEncountered"};

    bool IsUsingMessages() const { return MessageReceived.HasSubscribers(); }
    bool IsUsingStreams() const { return StreamReceived.HasSubscribers(); }
};

/// What a client asks its owner, on network threads. One that fails counts as one without an answer.
struct FramedTcpClientCallbacks {
    /// The key for a server that asks for one.
    std::function<std::string()> AuthenticationRequested;
    /// The answer to a question that the server waits for; none sends nothing.
    std::function<std::optional<SyncResponse>(const SyncRequest &)> SyncRequestReceived;

    std::string HandleAuthenticationRequested() const;
    std::optional<SyncResponse> HandleSyncRequestReceived(const SyncRequest &request) const;
};
