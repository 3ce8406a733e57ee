#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <string>

#include "transport/Backlog.h"
#include "transport/FrameMessage.h"

// The arguments of the client's and the server's events and callbacks. On the server, `Client` is the
// connected client that caused the event. On the client, it is always `nullptr`.

class ClientMetadata;
using ClientPointer = std::shared_ptr<ClientMetadata>;

enum class DisconnectReason { Normal, Removed, Timeout, Shutdown, AuthFailure };

struct EventArgs {
};

struct ConnectionEventArgs {
    ClientPointer Client;
};

struct DisconnectionEventArgs {
    ClientPointer Client;
    DisconnectReason Reason = DisconnectReason::Normal;
};

struct MessageReceivedEventArgs {
    ClientPointer Client;
    std::optional<MetadataMap> Metadata;
    /// `std::nullopt` if the connection ended before the whole message had arrived.
    std::optional<std::string> Data;
    const Backlog *UnprocessedMessages = nullptr;
    /// The time when the remote side created the message, according to its own clock.
    DateTime TimestampUtc = {};

    /// Counts the message as unprocessed until the returned entry is destroyed. Meant for handlers that
    /// process it later on another thread. While too many messages are unprocessed, the receiver stops
    /// reading, which slows the sender down.
    Backlog::Entry KeepInBacklog() const
    {
        return UnprocessedMessages && Data ? UnprocessedMessages->Add(Data->size()) : nullptr;
    }
};

class StreamReceivedEventArgs
{
public:
    StreamReceivedEventArgs(ClientPointer client, std::optional<MetadataMap> metadata,
                            std::int64_t contentLength, std::shared_ptr<ByteStream> stream);

    ClientPointer Client;
    std::int64_t ContentLength;
    std::shared_ptr<ByteStream> DataStream;
    MetadataMap Metadata;

    /// Returns the whole payload. The first call reads it from DataStream. Returns `std::nullopt` if there is
    /// no stream or it ends early.
    const std::optional<std::string> &Data() const;

private:
    mutable std::optional<std::string> data;
};

struct ExceptionEventArgs {
    std::exception_ptr Exception;
    /// Returns the exception's error message.
    std::string Message() const;
};

struct AuthenticationRequestedEventArgs {
    std::string IpPort;
};

struct AuthenticationFailedEventArgs {
    std::string IpPort;
};

struct AuthenticationSucceededEventArgs {
    ClientPointer Client;
};

/// A request from the remote side, which waits for a response.
struct SyncRequest {
    ClientPointer Client;
    Guid ConversationGuid;
    DateTime ExpirationUtc;
    std::optional<MetadataMap> Metadata;
    std::optional<std::string> Data;
};

struct SyncResponse {
    SyncResponse() = default;
    /// Creates the response to the given request.
    SyncResponse(const SyncRequest &request, std::string data);
    SyncResponse(Guid conversationGuid, DateTime expirationUtc, std::optional<MetadataMap> metadata,
                 std::optional<std::string> data);

    std::optional<MetadataMap> Metadata = MetadataMap();
    std::optional<std::string> Data;
    Guid ConversationGuid;
    DateTime ExpirationUtc;
};
