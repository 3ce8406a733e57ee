#pragma once

#include <future>
#include <optional>
#include <string>
#include <string_view>

#include "transport/Errors.h"
#include "transport/TransportEvent.h"

/// What both sides need to get payloads out of streams, and to judge whether a message still counts.
namespace FrameCommon
{
/// Exactly that many bytes, read in pieces of at most `bufferLength`. Throws when the stream ends early.
std::string ReadFromStream(ByteStream &stream, std::int64_t count, int bufferLength);

/// The payload of a received frame. Absent when the line ended before the whole of it was here.
std::optional<std::string> ReadMessageData(const FrameMessage &message, int bufferLength);

/// The question or answer that a received frame carries.
SyncRequest ReadSyncRequest(const FrameMessage &message, ClientPointer client, int bufferLength);
SyncResponse ReadSyncResponse(const FrameMessage &message, int bufferLength);

/// The payload of an outgoing message. Absent when the stream has less than announced.
std::optional<std::string> ReadSource(ByteStream *stream, std::int64_t contentLength, int bufferLength);

IoError SourceRanDry();
TimeoutError NoAnswer();

/// Two lower-case digits for each byte.
std::string ByteArrayToHex(std::string_view data);

/// When a request expires on the clock of this machine: it keeps the time to live that its sender gave it,
/// whatever the sender's clock says.
DateTime GetExpirationTimestamp(const FrameMessage &message);

/// The results of sends that never began: false, and CancelledError.
std::shared_future<bool> NotSent();
std::shared_future<bool> CalledOff();

/// How the end of a link by this error is logged.
std::pair<Severity, std::string> DescribeReceiveError(std::exception_ptr error, const std::string &peer);

// Without a caller in the game.
/// Everything until the stream ends.
std::string ReadStreamFully(ByteStream &stream);
} // namespace FrameCommon
