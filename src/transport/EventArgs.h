#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <string>

#include "transport/Backlog.h"
#include "transport/FrameMessage.h"

// What the events and callbacks of both sides tell. `Client` is the server's record of the client that it
// is about; a client leaves it empty.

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
    /// Absent when the line ended in the middle of the message.
    std::optional<std::string> Data;
    const Backlog *Unhandled = nullptr;
    /// The other side's clock showed that when it made the message.
    DateTime TimestampUtc = {};

    /// For a handler that leaves the message to another thread, where it keeps this until it is dealt with.
    /// While too much is kept, nothing more is read from the other side, whose system then slows it down.
    Backlog::Entry Keep() const { return Unhandled && Data ? Unhandled->Add(Data->size()) : nullptr; }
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

    /// The whole payload. The first call takes it from the stream; it is absent when there is none.
    const std::optional<std::string> &Data() const;

private:
    mutable std::optional<std::string> data;
};

struct ExceptionEventArgs {
    std::exception_ptr Exception;
    /// The exception's own text.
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

/// A question from the other side, which waits for the answer.
struct SyncRequest {
    ClientPointer Client;
    Guid ConversationGuid;
    DateTime ExpirationUtc;
    std::optional<MetadataMap> Metadata;
    std::optional<std::string> Data;
};

struct SyncResponse {
    SyncResponse() = default;
    /// The answer to that question.
    SyncResponse(const SyncRequest &request, std::string data);
    SyncResponse(Guid conversationGuid, DateTime expirationUtc, std::optional<MetadataMap> metadata,
                 std::optional<std::string> data);

    std::optional<MetadataMap> Metadata = MetadataMap();
    std::optional<std::string> Data;
    Guid ConversationGuid;
    DateTime ExpirationUtc;
};
