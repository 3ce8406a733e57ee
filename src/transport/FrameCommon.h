#pragma once

#include <future>
#include <optional>
#include <string>
#include <string_view>

#include "transport/Errors.h"
#include "transport/TransportEvent.h"

/// Helper functions for client and server, mainly for reading payloads.
namespace FrameCommon
{
/// Reads exactly `count` bytes, in chunks of up to `bufferLength` bytes. Throws IoError if the stream ends
/// early.
std::string ReadFromStream(ByteStream &stream, std::int64_t count, int bufferLength);

/// Returns the payload of a received frame, or `std::nullopt` if the connection ended before all of it had
/// arrived.
std::optional<std::string> ReadMessageData(const FrameMessage &message, int bufferLength);

/// Read the sync request or response that a received frame contains.
SyncRequest ReadSyncRequest(const FrameMessage &message, ClientPointer client, int bufferLength);
SyncResponse ReadSyncResponse(const FrameMessage &message, int bufferLength);

/// Reads `contentLength` bytes from the stream, as the payload of a message to be sent. Returns
/// `std::nullopt` if the stream has fewer bytes.
std::optional<std::string> ReadOutgoingPayload(ByteStream *stream, std::int64_t contentLength,
                                               int bufferLength);

IoError StreamTooShortError();
TimeoutError NoResponseError();

/// Returns two lowercase hexadecimal digits per byte.
std::string ByteArrayToHex(std::string_view data);

/// Returns when a received request expires: its time to live is added to the current time of this computer,
/// because the sender's clock may differ.
DateTime GetExpirationTimestamp(const FrameMessage &message);

/// The results for messages that were never sent: NotSentResult() contains false, CancelledResult() throws
/// CancelledError.
std::shared_future<bool> NotSentResult();
std::shared_future<bool> CancelledResult();

/// Returns the log level and the log message for an error that ended a connection.
std::pair<Severity, std::string> DescribeReceiveError(std::exception_ptr error,
                                                      const std::string &remoteName);

/// Reads until the end of the stream. Currently unused.
std::string ReadStreamFully(ByteStream &stream);
} // namespace FrameCommon
