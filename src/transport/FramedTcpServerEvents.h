#pragma once

#include "transport/TransportEvent.h"

class FramedTcpServer;

/// The events of a FramedTcpServer, raised on network threads. Handlers for different clients may run at the
/// same time.
struct FramedTcpServerEvents {
    template<class Data>
    using ServerEvent = TransportEvent<FramedTcpServer, Data>;

    ServerEvent<AuthenticationRequestedEventArgs> AuthenticationRequested{"AuthenticationRequested"};
    ServerEvent<AuthenticationSucceededEventArgs> AuthenticationSucceeded{"AuthenticationSucceeded"};
    ServerEvent<AuthenticationFailedEventArgs> AuthenticationFailed{"AuthenticationFailed"};
    /// May be raised after the client's first MessageReceived event.
    ServerEvent<ConnectionEventArgs> ClientConnected{"ClientConnected"};
    ServerEvent<DisconnectionEventArgs> ClientDisconnected{"ClientDisconnected"};
    /// Raised once per message. Messages of the same client are handled one after the other, in the order of
    /// sending.
    ServerEvent<MessageReceivedEventArgs> MessageReceived{"MessageReceived"};
    /// Raised instead of MessageReceived if that event has no handlers.
    ServerEvent<StreamReceivedEventArgs> StreamReceived{"StreamReceived"};
    ServerEvent<EventArgs> ServerStarted{"ServerStarted"};
    ServerEvent<EventArgs> ServerStopped{"ServerStopped"};
    ServerEvent<ExceptionEventArgs> ExceptionEncountered{"ExceptionEncountered"};

    bool IsUsingMessages() const { return MessageReceived.HasSubscribers(); }
    bool IsUsingStreams() const { return StreamReceived.HasSubscribers(); }
};

/// Callbacks that a FramedTcpServer calls to get a value from the application.
struct FramedTcpServerCallbacks {
    /// Called when a client has sent a request. Returns the response, or `std::nullopt` to send none.
    std::function<std::optional<SyncResponse>(const SyncRequest &)> SyncRequestReceived;

    std::optional<SyncResponse> HandleSyncRequestReceived(const SyncRequest &request) const;
};
