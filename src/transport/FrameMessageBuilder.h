#pragma once

#include "transport/EventArgs.h"

/// Turns frames into bytes and back. Both sides of a link use it, so they always understand each other.
///
/// On the wire a frame is the header's length, the header and the payload; numbers start with their lowest
/// byte.
namespace FrameMessageBuilder
{
/// No frame that announces a longer payload is accepted.
constexpr std::int64_t MaxContentLength = 100000;

/// The header with its length in front, in memory that is at hand.
using HeaderRoom = std::array<char, 83>;
std::string_view WriteHeader(const FrameMessage &message, HeaderRoom &room);

/// Reads a header, without its length in front.
FrameMessage GetFrameMessageFromBytes(std::string_view header);

/// Reads the next header. The payload is left on the stream, which the message then holds.
FrameMessage BuildFromStream(const std::shared_ptr<ByteStream> &stream, std::int64_t maxHeaderSize);

/// A new outgoing message. Without an expiration it never expires.
FrameMessage ConstructNew(std::int64_t contentLength, std::shared_ptr<ByteStream> stream, bool syncRequest,
                          bool syncResponse, std::optional<DateTime> expirationUtc,
                          std::optional<MetadataMap> metadata);
/// The same for a payload that is in memory and is handed over beside the message.
FrameMessage ConstructNew(std::string_view payload, std::optional<MetadataMap> metadata);
FrameMessage ConstructQuestion(std::string_view payload, std::optional<MetadataMap> metadata, TimeSpan limit);
FrameMessage ConstructAnswer(const SyncRequest &request, const SyncResponse &answer);
/// A frame that tells nothing but its status.
FrameMessage ConstructNotice(MessageStatus status);

/// Fills the whole buffer. Throws when the stream ends before.
void ReadByteArray(ByteStream &stream, std::span<char> data);

// Without a caller in the game.
/// The same in memory of its own.
std::string GetHeaderBytes(const FrameMessage &message);
} // namespace FrameMessageBuilder
