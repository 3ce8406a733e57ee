#include "transport/Connection.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FramedTcpServer.h"

std::shared_future<bool> FramedTcpServer::SendAsync(const ClientKey &key, std::string_view data,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto client = GetClient(key);
    if ((token.stop_possible() ? token : client->serverStop).stop_requested())
        return FrameCommon::CancelledResult();
    if (const size_t limit = Settings.MaxUnreadBytes;
        limit > 0 && client->connection->QueuedBytes() > limit) {
        Log(Severity::Warn,
            "disconnecting " + client->ToString() + ", because it does not read its messages");
        CloseClient(client, MessageStatus::Removed, false);
        return FrameCommon::NotSentResult();
    }
    return client->connection->SendAsync(FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data,
                                         token, Connection::CancelResult::Throws);
}

std::shared_future<bool> FramedTcpServer::SendAsync(const ClientKey &key, std::int64_t contentLength,
                                                    std::shared_ptr<ByteStream> stream,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto data = ReadOutgoingPayload(key, contentLength, stream.get());
    return data ? SendAsync(key, *data, std::move(metadata), token) : FrameCommon::NotSentResult();
}

bool FramedTcpServer::Send(const ClientKey &key, std::string_view data, std::optional<MetadataMap> metadata)
{
    return Write(GetClient(key), FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data,
                 Connection::NoTimeout);
}

bool FramedTcpServer::Send(const ClientKey &key, std::int64_t contentLength,
                           std::shared_ptr<ByteStream> stream, std::optional<MetadataMap> metadata)
{
    const auto data = ReadOutgoingPayload(key, contentLength, stream.get());
    return data && Send(key, *data, std::move(metadata));
}

SyncResponse FramedTcpServer::SendAndWait(int timeoutMs, const ClientKey &key, std::string_view data,
                                          std::optional<MetadataMap> metadata)
{
    Require(timeoutMs >= 1000, "Timeout milliseconds must be 1000 or greater.");
    const auto client = GetClient(key);
    const std::chrono::milliseconds limit(timeoutMs);
    const auto request = FrameMessageBuilder::ConstructSyncRequest(data, std::move(metadata), limit);
    const auto response = client->connection->Responses.SendAndWait(request.ConversationGuid, limit, [&] {
        try {
            client->connection->Send(request, data, limit);
        } catch (const IoError &) {
            ReportError(client->ToString() + " failed to write message: ", std::current_exception());
            throw;
        }
        Log(Severity::Debug,
            client->ToString() + " synchronous request sent: " + request.ConversationGuid.ToText());
    });
    if (response)
        return *response;
    Log(Severity::Error, "synchronous response not received within the timeout window");
    throw FrameCommon::NoResponseError();
}

SyncResponse FramedTcpServer::SendAndWait(int timeoutMs, const ClientKey &key, std::int64_t contentLength,
                                          std::shared_ptr<ByteStream> stream,
                                          std::optional<MetadataMap> metadata)
{
    if (const auto data = ReadOutgoingPayload(key, contentLength, stream.get()))
        return SendAndWait(timeoutMs, key, *data, std::move(metadata));
    throw FrameCommon::StreamTooShortError();
}

ClientPointer FramedTcpServer::GetClient(const ClientKey &key) const
{
    if (auto client = clients.Find(key))
        return client;
    Log(Severity::Error, "unable to find client " + key.ToString());
    throw std::out_of_range("Unable to find client " + key.ToString() + '.');
}

bool FramedTcpServer::Write(const ClientPointer &client, const FrameMessage &header, std::string_view payload,
                            std::chrono::milliseconds limit)
{
    try {
        client->connection->Send(header, payload, limit);
        return true;
    } catch (const IoError &) {
        HandleWriteError(client, std::current_exception());
        return false;
    } catch (const std::runtime_error &) {
        return false; // connection closed by this side, or timeout
    }
}

std::optional<std::string>
FramedTcpServer::ReadOutgoingPayload(const ClientKey &key, std::int64_t contentLength, ByteStream *stream)
{
    auto data = FrameCommon::ReadOutgoingPayload(stream, contentLength, Settings.StreamBufferSize);
    if (!data) {
        const auto client = GetClient(key);
        HandleWriteError(client, std::make_exception_ptr(FrameCommon::StreamTooShortError()));
        client->connection->Close();
    }
    return data;
}

void FramedTcpServer::HandleWriteError(const ClientPointer &client, std::exception_ptr error)
{
    ReportError("failed to write message to " + client->ToString() + ": ", error);
}
