#pragma once

#include "transport/EventArgs.h"

/// Creates frames and converts them to and from bytes. Client and server both use it.
///
/// A frame consists of the header's length (4 bytes), the header and the payload. All numbers are
/// little-endian.
namespace FrameMessageBuilder
{
/// The maximum payload of a frame, in bytes. Longer frames are rejected.
constexpr std::int64_t MaxContentLength = 100000;

/// A buffer for WriteHeader, large enough for the longest header with its length prefix.
using HeaderBuffer = std::array<char, 83>;
std::string_view WriteHeader(const FrameMessage &message, HeaderBuffer &buffer);

/// Parses a header without its length prefix.
FrameMessage GetFrameMessageFromBytes(std::string_view header);

/// Reads the next header from the stream. The payload remains in the stream, which is stored in the message's
/// DataStream.
FrameMessage BuildFromStream(const std::shared_ptr<ByteStream> &stream, std::int64_t maxHeaderSize);

/// Creates an outgoing message. It never expires if `expirationUtc` is `std::nullopt`.
FrameMessage ConstructNew(std::int64_t contentLength, std::shared_ptr<ByteStream> stream, bool syncRequest,
                          bool syncResponse, std::optional<DateTime> expirationUtc,
                          std::optional<MetadataMap> metadata);
/// Creates the header of an outgoing message. The payload itself has to be passed to the connection.
FrameMessage ConstructNew(std::string_view payload, std::optional<MetadataMap> metadata);
FrameMessage ConstructSyncRequest(std::string_view payload, std::optional<MetadataMap> metadata,
                                  TimeSpan limit);
FrameMessage ConstructSyncResponse(const SyncRequest &request, const SyncResponse &response);
/// Creates a frame without payload that only transmits a status.
FrameMessage ConstructStatus(MessageStatus status);

/// Fills the whole buffer from the stream. Throws if the stream ends early.
void ReadByteArray(ByteStream &stream, std::span<char> data);

/// Returns the header with its length prefix as a string. Currently unused.
std::string GetHeaderBytes(const FrameMessage &message);
} // namespace FrameMessageBuilder
