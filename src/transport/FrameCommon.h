#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "transport/FrameMessage.h"

/// What both sides need to get payloads out of streams, and to judge whether a message still counts.
namespace FrameCommon
{
/// Exactly that many bytes, read in pieces of at most `bufferLength`. Throws when the stream ends early.
std::string ReadFromStream(ByteStream &stream, std::int64_t count, int bufferLength);

/// The payload of a received frame. Absent when the line ended before the whole of it was here.
std::optional<std::string> ReadMessageData(const FrameMessage &message, int bufferLength);

/// Everything until the stream ends.
std::string ReadStreamFully(ByteStream &stream);

/// Two lower-case digits for each byte.
std::string ByteArrayToHex(std::string_view data);

/// When a request expires on the clock of this machine: it keeps the time to live that its sender gave it,
/// whatever the sender's clock says.
DateTime GetExpirationTimestamp(const FrameMessage &message);
} // namespace FrameCommon
