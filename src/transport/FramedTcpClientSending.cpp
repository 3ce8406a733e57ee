#include "transport/Connection.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FramedTcpClient.h"

std::shared_future<bool>
FramedTcpClient::SendAsync(std::string_view data, std::optional<MetadataMap> metadata, std::stop_token token)
{
    const auto connection = OpenConnection();
    if (!connection || token.stop_requested())
        return FrameCommon::NotSent();
    return connection->SendAsync(FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data, token,
                                 Connection::CalledOff::IsFalse);
}

std::shared_future<bool> FramedTcpClient::SendAsync(std::int64_t contentLength,
                                                    std::shared_ptr<ByteStream> stream,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto data = ReadSource(contentLength, stream.get(), Sending::Async);
    return data ? SendAsync(*data, std::move(metadata), token) : FrameCommon::NotSent();
}

std::shared_ptr<void> FramedTcpClient::Hold()
{
    const auto connection = OpenConnection();
    return connection ? connection->Hold() : nullptr;
}

bool FramedTcpClient::Send(std::string_view data, std::optional<MetadataMap> metadata)
{
    const auto connection = OpenConnection();
    return connection && Write(connection, FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data,
                               Connection::NoLimit);
}

bool FramedTcpClient::Send(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                           std::optional<MetadataMap> metadata)
{
    const auto data = ReadSource(contentLength, stream.get(), Sending::Blocking);
    return data && Send(*data, std::move(metadata));
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::string_view data,
                                          std::optional<MetadataMap> metadata)
{
    Require(timeoutMs >= 1000, "Timeout milliseconds must be 1000 or greater.");
    const auto connection = OpenConnection();
    if (!connection)
        throw InvalidOperationError("Client is not connected to the server.");
    const std::chrono::milliseconds limit(timeoutMs);
    const auto question = FrameMessageBuilder::ConstructQuestion(data, std::move(metadata), limit);
    const auto answer = connection->Answers.Ask(question.ConversationGuid, limit, [&] {
        try {
            connection->Send(question, data, limit);
        } catch (const IoError &) {
            GiveUp(connection, std::current_exception(), Sending::Asking);
            throw;
        }
        Log(Severity::Debug, "synchronous request sent: " + question.ConversationGuid.ToText());
    });
    if (answer)
        return *answer;
    Log(Severity::Error, "synchronous response not received within the timeout window");
    throw FrameCommon::NoAnswer();
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::int64_t contentLength,
                                          std::shared_ptr<ByteStream> stream,
                                          std::optional<MetadataMap> metadata)
{
    if (const auto data = ReadSource(contentLength, stream.get(), Sending::Asking))
        return SendAndWait(timeoutMs, *data, std::move(metadata));
    throw FrameCommon::SourceRanDry();
}

void FramedTcpClient::Authenticate(std::string_view presharedKey)
{
    Require(!presharedKey.empty(), "presharedKey is missing.");
    Require(presharedKey.size() == 16, "Preshared key length must be 16 bytes.");
    auto message = FrameMessageBuilder::ConstructNotice(MessageStatus::AuthRequested);
    message.SetPresharedKey(presharedKey);
    if (const auto connection = OpenConnection())
        Write(connection, message, {}, Connection::NoLimit);
}

bool FramedTcpClient::Write(const ConnectionPointer &connection, const FrameMessage &header,
                            std::string_view payload, std::chrono::milliseconds limit)
{
    try {
        connection->Send(header, payload, limit);
        return true;
    } catch (const IoError &) {
        GiveUp(connection, std::current_exception(), Sending::Blocking);
        return false;
    } catch (const std::runtime_error &) {
        return false; // connection closed by this side, or timeout
    }
}

std::optional<std::string> FramedTcpClient::ReadSource(std::int64_t contentLength, ByteStream *stream,
                                                       Sending sending)
{
    auto data = FrameCommon::ReadSource(stream, contentLength, Settings.StreamBufferSize);
    if (!data)
        GiveUp(OpenConnection(), std::make_exception_ptr(FrameCommon::SourceRanDry()), sending);
    return data;
}

void FramedTcpClient::GiveUp(const ConnectionPointer &connection, std::exception_ptr error, Sending sending)
{
    if (!connection || !connection->IsOpen())
        return; // the connection has already ended, and the client may have a new one
    const auto alive = weak_from_this().lock(); // a handler may release the client
    const auto text = ExceptionEventArgs{error}.Message();
    Log(Severity::Error, "failed to write message to " + address +
                             (sending == Sending::Async ? ":\n" + text + '\n' : ": " + text));
    if (sending == Sending::Blocking)
        Raise(Events.ExceptionEncountered, {error});
    connection->Close();
    Dispose();
}
