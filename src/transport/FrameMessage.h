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

/// What a frame is for. Numbers that are not listed here travel like `Normal`.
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

/// Notes on a message for this side only: the other side learns no more than that there are some.
using MetadataMap = std::map<std::string, std::any>;

/// One frame in memory: the header's fields, and where the payload comes from.
class FrameMessage
{
public:
    using Key = std::array<char, 16>;

    /// Created and expired now, with a conversation of its own.
    FrameMessage();
    /// All fields empty, for a reader that fills every one of them.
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
    /// Outgoing: the source of the payload. Received: the link's bytes, of which the payload is next.
    std::shared_ptr<ByteStream> DataStream;

    const std::optional<Key> &PresharedKey() const { return presharedKey; }
    /// Throws unless the key has 16 bytes or is absent.
    void SetPresharedKey(std::optional<std::string_view> key);

    /// Several lines for people who look for a fault.
    std::string ToString() const;

private:
    struct Empty {
    };
    explicit FrameMessage(Empty) {}

    std::optional<Key> presharedKey;
};
