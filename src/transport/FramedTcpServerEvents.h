#pragma once

#include "transport/TransportEvent.h"

class FramedTcpServer;

/// What a server tells its owner. Handlers of different clients run at the same time.
struct FramedTcpServerEvents {
    template<class Data>
    using ServerEvent = TransportEvent<FramedTcpServer, Data>;

    ServerEvent<AuthenticationRequestedEventArgs> AuthenticationRequested{"AuthenticationRequested"};
    ServerEvent<AuthenticationSucceededEventArgs> AuthenticationSucceeded{"AuthenticationSucceeded"};
    ServerEvent<AuthenticationFailedEventArgs> AuthenticationFailed{"AuthenticationFailed"};
    /// The client's first message may overtake this.
    ServerEvent<ConnectionEventArgs> ClientConnected{"ClientConnected"};
    ServerEvent<DisconnectionEventArgs> ClientDisconnected{"ClientDisconnected"};
    /// One message of a client at a time, in the order in which they were sent.
    ServerEvent<MessageReceivedEventArgs> MessageReceived{"MessageReceived"};
    /// In place of MessageReceived when that has no handler.
    ServerEvent<StreamReceivedEventArgs> StreamReceived{"StreamReceived"};
    ServerEvent<EventArgs> ServerStarted{"ServerStarted"};
    ServerEvent<EventArgs> ServerStopped{"ServerStopped"};
    ServerEvent<ExceptionEventArgs> ExceptionEncountered{"ExceptionEncountered"};

    bool IsUsingMessages() const { return MessageReceived.HasSubscribers(); }
    bool IsUsingStreams() const { return StreamReceived.HasSubscribers(); }
};

/// What a server asks its owner.
struct FramedTcpServerCallbacks {
    /// The answer to a question that a client waits for; none sends nothing.
    std::function<std::optional<SyncResponse>(const SyncRequest &)> SyncRequestReceived;

    std::optional<SyncResponse> HandleSyncRequestReceived(const SyncRequest &request) const;
};
