#include "transport/EventArgs.h"

#include "transport/FrameCommon.h"

StreamReceivedEventArgs::StreamReceivedEventArgs(ClientPointer client, std::optional<MetadataMap> metadata,
                                                 std::int64_t contentLength,
                                                 std::shared_ptr<ByteStream> stream)
    : Client(std::move(client)), ContentLength(contentLength), DataStream(std::move(stream)),
      Metadata(std::move(metadata).value_or(MetadataMap()))
{
}

const std::optional<std::string> &StreamReceivedEventArgs::Data() const
{
    if (!data && ContentLength > 0)
        data = FrameCommon::ReadFromStream(*DataStream, ContentLength, 65536);
    return data;
}

std::string ExceptionEventArgs::Message() const
{
    try {
        std::rethrow_exception(Exception);
    } catch (const std::exception &error) {
        return error.what();
    } catch (...) {
        return "Unknown exception";
    }
}

SyncResponse::SyncResponse(const SyncRequest &request, std::string data)
    : Data(std::move(data)), ConversationGuid(request.ConversationGuid), ExpirationUtc(request.ExpirationUtc)
{
}

SyncResponse::SyncResponse(Guid conversationGuid, DateTime expirationUtc, std::optional<MetadataMap> metadata,
                           std::optional<std::string> data)
    : Metadata(std::move(metadata)), Data(std::move(data)), ConversationGuid(conversationGuid),
      ExpirationUtc(expirationUtc)
{
}
