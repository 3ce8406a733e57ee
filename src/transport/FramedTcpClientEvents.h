#pragma once

#include "transport/TransportEvent.h"

class FramedTcpClient;

/// The events of a FramedTcpClient. Most of them are raised on network threads.
struct FramedTcpClientEvents {
    template<class Data>
    using ClientEvent = TransportEvent<FramedTcpClient, Data>;

    ClientEvent<EventArgs> AuthenticationSucceeded{"AuthenticationSucceeded"};
    ClientEvent<EventArgs> AuthenticationFailure{"AuthenticationFailure"};
    /// Raised once per message, in the order of sending. The next message is read only after all handlers
    /// have returned.
    ClientEvent<MessageReceivedEventArgs> MessageReceived{"MessageReceived"};
    /// Raised instead of MessageReceived if that event has no handlers.
    ClientEvent<StreamReceivedEventArgs> StreamReceived{"StreamReceived"};
    /// Raised on the thread that called Connect.
    ClientEvent<ConnectionEventArgs> ServerConnected{"ServerConnected"};
    ClientEvent<DisconnectionEventArgs> ServerDisconnected{"ServerDisconnected"};
    ClientEvent<ExceptionEventArgs> ExceptionEncountered{"ExceptionEncountered"};

    bool IsUsingMessages() const { return MessageReceived.HasSubscribers(); }
    bool IsUsingStreams() const { return StreamReceived.HasSubscribers(); }
};

/// Callbacks that a FramedTcpClient calls on network threads to get a value from the application. A callback
/// that throws is treated as if it had returned an empty value.
struct FramedTcpClientCallbacks {
    /// Called when the server requests authentication. Returns the preshared key.
    std::function<std::string()> AuthenticationRequested;
    /// Called when the server has sent a request. Returns the response, or `std::nullopt` to send none.
    std::function<std::optional<SyncResponse>(const SyncRequest &)> SyncRequestReceived;

    std::string HandleAuthenticationRequested() const;
    std::optional<SyncResponse> HandleSyncRequestReceived(const SyncRequest &request) const;
};
