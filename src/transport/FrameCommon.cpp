/*
 * Reads payloads into strings and builds the results and errors that client and server share.
 * ReadMessageData and ReadOutgoingPayload both read through ReadFromStream and turn a stream that
 * ends early into `std::nullopt`, while ReadSyncRequest and ReadSyncResponse build on
 * ReadMessageData. The functions keep no state of their own, but reading moves the given stream
 * forward.
 */
#include "transport/FrameCommon.h"

#include "transport/FrameMessageBuilder.h"

std::string FrameCommon::ReadFromStream(ByteStream &stream, std::int64_t count, int bufferLength)
{
    std::string data;
    // Returns before `bufferLength` is checked, so an empty payload needs no valid buffer size.
    if (count <= 0)
        return data;
    if (bufferLength <= 0)
        throw std::invalid_argument("Buffer must be greater than zero bytes.");
    // Reserves memory for `count` bytes, but not more than `MaxContentLength`, because `count` may be a false
    // length from a received header. If more data arrives, the buffer grows.
    data.reserve(size_t(std::min(count, FrameMessageBuilder::MaxContentLength)));
    // A read may deliver less than requested, so the string is extended by one chunk and then cut
    // to what arrived. With `count` 10 and `bufferLength` 4, full reads fetch 4, 4 and 2 bytes. If
    // the first one returns only 3, the next asks for 4 bytes at offset 3.
    while (std::int64_t(data.size()) < count) {
        const auto filled = data.size();
        data.resize(filled + size_t(std::min<std::int64_t>(count - std::int64_t(filled), bufferLength)));
        const auto read = stream.Read({data.data() + filled, data.size() - filled});
        if (read == 0)
            throw StreamTooShortError();
        data.resize(filled + read);
    }
    return data;
}

std::optional<std::string> FrameCommon::ReadMessageData(const FrameMessage &message, int bufferLength)
{
    // Does not touch DataStream, which may be null for an empty payload. The empty string stays
    // distinct from the `std::nullopt` of an incomplete one.
    if (message.ContentLength == 0)
        return std::string();
    try {
        return ReadFromStream(*message.DataStream, message.ContentLength, bufferLength);
    } catch (const std::runtime_error &) {
        return {};
    }
}

SyncRequest FrameCommon::ReadSyncRequest(const FrameMessage &message, ClientPointer client, int bufferLength)
{
    // The members are initialized in this order, so a missing expiration throws
    // std::bad_optional_access before any payload is read. The stored expiration still refers to
    // the sender's clock.
    return {std::move(client),
            message.ConversationGuid,
            message.ExpirationUtc.value(),
            {},
            ReadMessageData(message, bufferLength)};
}

SyncResponse FrameCommon::ReadSyncResponse(const FrameMessage &message, int bufferLength)
{
    auto data = ReadMessageData(message, bufferLength);
    if (!message.ExpirationUtc)
        throw InvalidOperationError("A response without an expiration.");
    return {message.ConversationGuid, *message.ExpirationUtc, {}, std::move(data)};
}

std::optional<std::string> FrameCommon::ReadOutgoingPayload(ByteStream *stream, std::int64_t contentLength,
                                                            int bufferLength)
{
    if (contentLength < 0)
        throw std::invalid_argument("Content length must be zero or greater.");
    if (contentLength == 0)
        return std::string();
    // Follows the check for zero, so a message without payload may come with a null stream.
    if (!stream || !stream->CanRead())
        throw std::invalid_argument("Cannot read from supplied stream.");
    try {
        return ReadFromStream(*stream, contentLength, bufferLength);
    } catch (const IoError &) {
        return {};
    }
}

IoError FrameCommon::StreamTooShortError()
{
    return IoError("Could not read from supplied stream.");
}

TimeoutError FrameCommon::NoResponseError()
{
    return TimeoutError("A response to a synchronous request was not received within the timeout window.");
}

std::string FrameCommon::ReadStreamFully(ByteStream &stream)
{
    std::string data;
    for (size_t filled = 0;;) {
        data.resize(filled + 65536);
        const auto read = stream.Read({data.data() + filled, 65536});
        filled += read;
        if (read == 0) {
            data.resize(filled);
            return data;
        }
    }
}

std::string FrameCommon::ByteArrayToHex(std::string_view data)
{
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(data.size() * 2);
    // The bytes must be unsigned: a negative `char` would give a negative index into `digits`. The
    // byte 0xAF becomes "af".
    for (const unsigned char byte : data) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

DateTime FrameCommon::GetExpirationTimestamp(const FrameMessage &message)
{
    if (!message.ExpirationUtc)
        throw InvalidOperationError("A request without an expiration.");
    // A request created at 12:00:00 that expires at 12:00:05 and is handled here at 12:03:00 gives
    // a difference of 3 minutes, so it expires at 12:03:05. The time in transit counts as clock
    // difference too and does not shorten the limit.
    const auto clockDifference =
        std::chrono::round<std::chrono::milliseconds>(DateTime::SystemNow() - message.TimestampUtc);
    return *message.ExpirationUtc + clockDifference;
}

std::shared_future<bool> FrameCommon::NotSentResult()
{
    std::promise<bool> promise;
    promise.set_value(false);
    return promise.get_future();
}

std::shared_future<bool> FrameCommon::CancelledResult()
{
    std::promise<bool> promise;
    promise.set_exception(std::make_exception_ptr(CancelledError()));
    return promise.get_future();
}

std::pair<Severity, std::string> FrameCommon::DescribeReceiveError(std::exception_ptr error,
                                                                   const std::string &remoteName)
{
    // Rethrowing lets the handlers sort the error by its type. `error` must not be null, because
    // std::rethrow_exception requires an exception.
    try {
        std::rethrow_exception(error);
    } catch (const CancelledError &) {
        return {Severity::Debug, "operation canceled exception encountered"};
    } catch (const IoError &) {
        return {Severity::Debug, "IO exception encountered"};
    } catch (...) {
        return {Severity::Error,
                "data receiver exception for " + remoteName + ": " + ExceptionEventArgs{error}.Message()};
    }
}
