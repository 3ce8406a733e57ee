/*
 * Turns the caller's data into frames and hands them to the open connection, either queued or
 * blocking. The stream overloads read the whole payload into memory first and then continue in
 * their string counterparts. A send of string data fetches the connection pointer once and stays
 * with that object, even if the client reconnects meanwhile. An I/O error in a blocking send and a
 * stream that is too short both lead to DisposeAfterError, which logs the failure and disposes the
 * client.
 */
#include "transport/Connection.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FramedTcpClient.h"

std::shared_future<bool>
FramedTcpClient::SendAsync(std::string_view data, std::optional<MetadataMap> metadata, std::stop_token token)
{
    const auto connection = GetOpenConnection();
    if (!connection || token.stop_requested())
        return FrameCommon::NotSentResult();
    return connection->SendAsync(FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data, token,
                                 Connection::CancelResult::ReturnsFalse);
}

std::shared_future<bool> FramedTcpClient::SendAsync(std::int64_t contentLength,
                                                    std::shared_ptr<ByteStream> stream,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    // Reads on the calling thread and before any check for a connection, so a slow stream delays
    // the return, and the stream is consumed even if nothing can be sent.
    const auto data = ReadOutgoingPayload(contentLength, stream.get(), SendMode::Async);
    return data ? SendAsync(*data, std::move(metadata), token) : FrameCommon::NotSentResult();
}

std::shared_ptr<void> FramedTcpClient::DelaySending()
{
    const auto connection = GetOpenConnection();
    return connection ? connection->DelaySending() : nullptr;
}

bool FramedTcpClient::Send(std::string_view data, std::optional<MetadataMap> metadata)
{
    const auto connection = GetOpenConnection();
    return connection && Write(connection, FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data,
                               Connection::NoTimeout);
}

bool FramedTcpClient::Send(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                           std::optional<MetadataMap> metadata)
{
    const auto data = ReadOutgoingPayload(contentLength, stream.get(), SendMode::Blocking);
    return data && Send(*data, std::move(metadata));
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::string_view data,
                                          std::optional<MetadataMap> metadata)
{
    Require(timeoutMs >= 1000, "Timeout milliseconds must be 1000 or greater.");
    const auto connection = GetOpenConnection();
    if (!connection)
        throw InvalidOperationError("Client is not connected to the server.");
    const std::chrono::milliseconds limit(timeoutMs);
    const auto request = FrameMessageBuilder::ConstructSyncRequest(data, std::move(metadata), limit);
    // The GUID is passed along with the write, so Responses knows which conversation to match
    // before the request leaves.
    const auto response = connection->Responses.SendAndWait(request.ConversationGuid, limit, [&] {
        try {
            connection->Send(request, data, limit);
        } catch (const IoError &) {
            // SyncRequest mode logs the error but raises no event; the rethrow carries it out of
            // the lambda instead.
            DisposeAfterError(connection, std::current_exception(), SendMode::SyncRequest);
            throw;
        }
        Log(Severity::Debug, "synchronous request sent: " + request.ConversationGuid.ToText());
    });
    if (response)
        return *response;
    // A missing response is only logged and thrown. Unlike a write error, it does not dispose the
    // client.
    Log(Severity::Error, "synchronous response not received within the timeout window");
    throw FrameCommon::NoResponseError();
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::int64_t contentLength,
                                          std::shared_ptr<ByteStream> stream,
                                          std::optional<MetadataMap> metadata)
{
    if (const auto data = ReadOutgoingPayload(contentLength, stream.get(), SendMode::SyncRequest))
        return SendAndWait(timeoutMs, *data, std::move(metadata));
    throw FrameCommon::StreamTooShortError();
}

void FramedTcpClient::Authenticate(std::string_view presharedKey)
{
    Require(!presharedKey.empty(), "presharedKey is missing.");
    // Counts bytes, not characters: 15 ASCII letters plus one "é" in UTF-8 make 17 bytes and are
    // rejected.
    Require(presharedKey.size() == 16, "Preshared key length must be 16 bytes.");
    auto message = FrameMessageBuilder::ConstructStatus(MessageStatus::AuthRequested);
    message.SetPresharedKey(presharedKey);
    // The result of Write is dropped and a missing connection is skipped, so returning normally
    // does not prove that the key was sent.
    if (const auto connection = GetOpenConnection())
        Write(connection, message, {}, Connection::NoTimeout);
}

bool FramedTcpClient::Write(const ConnectionPointer &connection, const FrameMessage &header,
                            std::string_view payload, std::chrono::milliseconds limit)
{
    try {
        connection->Send(header, payload, limit);
        return true;
    } catch (const IoError &) {
        // Only an IoError disposes the client; the handler below leaves it as it is.
        DisposeAfterError(connection, std::current_exception(), SendMode::Blocking);
        return false;
    } catch (const std::runtime_error &) {
        return false; // connection closed by this side, or timeout
    }
}

std::optional<std::string> FramedTcpClient::ReadOutgoingPayload(std::int64_t contentLength,
                                                                ByteStream *stream, SendMode sendMode)
{
    auto data = FrameCommon::ReadOutgoingPayload(stream, contentLength, Settings.StreamBufferSize);
    // No part of the message has been sent yet. Without an open connection the pointer is null,
    // DisposeAfterError returns at once, and the caller just gets `std::nullopt`.
    if (!data)
        DisposeAfterError(GetOpenConnection(), std::make_exception_ptr(FrameCommon::StreamTooShortError()),
                          sendMode);
    return data;
}

void FramedTcpClient::DisposeAfterError(const ConnectionPointer &connection, std::exception_ptr error,
                                        SendMode sendMode)
{
    if (!connection || !connection->IsOpen())
        return; // the connection has already ended, and the client may have a new one
    const auto alive = weak_from_this().lock(); // a handler may release the client
    const auto text = ExceptionEventArgs{error}.Message();
    Log(Severity::Error, "failed to write message to " + address +
                             (sendMode == SendMode::Async ? ":\n" + text + '\n' : ": " + text));
    // Has to come before Dispose, since Raise does nothing once the state is no longer Active. The
    // other modes report through the future or an exception.
    if (sendMode == SendMode::Blocking)
        Raise(Events.ExceptionEncountered, {error});
    connection->Close();
    Dispose();
}
