#pragma once

#include <any>
#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/DateTime.h"
#include "base/Guid.h"
#include "transport/ByteStream.h"

/// The status in a frame's header: `Normal` for a message, and other values for control frames, such as
/// `Heartbeat`. Unknown values are treated like `Normal`.
enum class MessageStatus : std::int32_t {
    Normal,
    Success,
    Failure,
    AuthRequired,
    AuthRequested,
    AuthSuccess,
    AuthFailure,
    Removed,
    Shutdown,
    Heartbeat,
    Timeout,
    RegisterClient,
};

/// Local data about a message. It is not sent; the remote side only receives a flag that metadata exists.
using MetadataMap = std::map<std::string, std::any>;

/// A frame: the fields of its header, and the stream that contains the payload.
class FrameMessage
{
public:
    using Key = std::array<char, 16>;

    /// Creates a frame with a new conversation id. Its timestamp and its expiration time are the current
    /// time, so a sync request has to set a later expiration time.
    FrameMessage();
    /// Creates a frame without default values, for a parser that sets all fields itself.
    static FrameMessage Blank() { return FrameMessage(Empty()); }

    std::int64_t ContentLength = 0;
    MessageStatus Status = MessageStatus::Normal;
    std::optional<MetadataMap> Metadata;
    bool SyncRequest = false;
    bool SyncResponse = false;
    DateTime TimestampUtc;
    std::optional<DateTime> ExpirationUtc;
    Guid ConversationGuid;
    Guid SenderGuid;
    /// For outgoing frames the source of the payload. For received frames the connection's stream, positioned
    /// at the start of the payload.
    std::shared_ptr<ByteStream> DataStream;

    const std::optional<Key> &PresharedKey() const { return presharedKey; }
    /// Throws std::invalid_argument unless the key has exactly 16 bytes. `std::nullopt` removes the key.
    void SetPresharedKey(std::optional<std::string_view> key);

    /// Returns a description of the frame in several lines, for debugging.
    std::string ToString() const;

private:
    struct Empty {
    };
    explicit FrameMessage(Empty) {}

    std::optional<Key> presharedKey;
};
