/*
 * Writes frame headers, parses them and creates the frames for messages, sync requests, responses
 * and status notices. WriteHeader and GetFrameMessageFromBytes are mirror images: a flags byte at
 * the start tells the parser which optional fields follow, so both must handle the same fields in
 * the same order. BuildFromStream reads the length prefix, then the header, and leaves the stream
 * at the first payload byte. The Construct functions only fill in fields and send nothing.
 */
#include "transport/FrameMessageBuilder.h"

#include <cstring>
#include <utility>

#include "transport/Errors.h"

namespace
{
constexpr size_t LengthSize = 4;
// This is 83 - 4 = 79 bytes: flags 1, content length 8, key 16, status 4, the two sync fields 1
// each, timestamp 8, expiration 8, and two ids of 16 each. A new header field has to enlarge
// HeaderBuffer by its size.
constexpr size_t MaxKnownHeaderSize = sizeof(FrameMessageBuilder::HeaderBuffer) - LengthSize;

// Each flag is a separate bit of one byte, so they can be combined: a key and an expiration give 1
// | 4 = 5. The values are part of the wire format.
enum HeaderFlag : std::uint8_t { HasKey = 1, HasMetadata = 2, HasExpiration = 4, HasSender = 8 };

// Appends fields behind a gap of LengthSize bytes, which Finish fills once the header's length is
// known.
class HeaderWriter
{
public:
    explicit HeaderWriter(FrameMessageBuilder::HeaderBuffer &buffer) : bytes(buffer) {}

    template<class T>
    void Put(T number)
    {
        // Writes the lowest byte first, whatever the byte order of the computer. The 32-bit number
        // 300 becomes 2C 01 00 00.
        for (size_t i = 0; i < sizeof(T); ++i)
            bytes[size++] = char(std::uint64_t(number) >> (8 * i));
    }
    template<class T>
    void PutBytes(const T &raw)
    {
        std::memcpy(bytes.data() + size, raw.data(), raw.size());
        size += raw.size();
    }
    std::string_view Finish()
    {
        // Resetting `size` to 0 makes Put write into the gap at the start. If `size` is 51, the
        // prefix becomes 47 and the returned view covers all 51 bytes.
        const auto length = std::exchange(size, 0) - LengthSize;
        Put(std::int32_t(length));
        return {bytes.data(), LengthSize + length};
    }

private:
    FrameMessageBuilder::HeaderBuffer &bytes;
    size_t size = LengthSize;
};

// Takes fields from the front of a header. It holds only a view, so the header's bytes must
// outlive the parser.
class HeaderParser
{
public:
    explicit HeaderParser(std::string_view header) : rest(header) {}

    template<class T>
    T Take()
    {
        if (rest.size() < sizeof(T))
            throw IoError("End of stream reached.");
        std::uint64_t number = 0;
        // Each byte goes through `std::uint8_t` first, because a negative `char` would otherwise
        // set all higher bits. The conversion to T restores negative numbers: FF FF FF FF read as
        // a 32-bit integer is -1.
        for (size_t i = 0; i < sizeof(T); ++i)
            number |= std::uint64_t(std::uint8_t(rest[i])) << (8 * i);
        rest.remove_prefix(sizeof(T));
        return T(number);
    }
    std::string_view TakeBytes(size_t count)
    {
        if (rest.size() < count)
            throw std::invalid_argument("The header ends in the middle of a field.");
        const auto bytes = rest.substr(0, count);
        rest.remove_prefix(count);
        return bytes;
    }
    Guid TakeGuid()
    {
        Guid::Bytes bytes;
        std::memcpy(bytes.data(), TakeBytes(bytes.size()).data(), bytes.size());
        return Guid::FromWire(bytes);
    }

private:
    std::string_view rest;
};

std::uint8_t FlagsOf(const FrameMessage &message)
{
    // These conditions must match those in WriteHeader, or the parser would read the wrong fields.
    // HasMetadata is the exception, as no field belongs to it. HasSender depends on the status,
    // not on whether SenderGuid is set.
    return std::uint8_t((message.PresharedKey() ? HasKey : 0) | (message.Metadata ? HasMetadata : 0) |
                        (message.ExpirationUtc ? HasExpiration : 0) |
                        (message.Status == MessageStatus::RegisterClient ? HasSender : 0));
}
} // namespace

std::string FrameMessageBuilder::GetHeaderBytes(const FrameMessage &message)
{
    HeaderBuffer buffer;
    return std::string(WriteHeader(message, buffer));
}

std::string_view FrameMessageBuilder::WriteHeader(const FrameMessage &message, HeaderBuffer &buffer)
{
    HeaderWriter header(buffer);
    header.Put(FlagsOf(message));
    header.Put(message.ContentLength);
    if (message.PresharedKey())
        header.PutBytes(*message.PresharedKey());
    header.Put(std::int32_t(message.Status));
    header.Put(std::uint8_t(message.SyncRequest));
    header.Put(std::uint8_t(message.SyncResponse));
    header.Put(message.TimestampUtc.Ticks());
    if (message.ExpirationUtc)
        header.Put(message.ExpirationUtc->Ticks());
    header.PutBytes(message.ConversationGuid.ToWire());
    if (message.Status == MessageStatus::RegisterClient)
        header.PutBytes(message.SenderGuid.ToWire());
    return header.Finish();
}

FrameMessage FrameMessageBuilder::GetFrameMessageFromBytes(std::string_view header)
{
    HeaderParser parser(header);
    auto message = FrameMessage::Blank();
    const auto flags = parser.Take<std::uint8_t>();
    message.ContentLength = parser.Take<std::int64_t>();
    if (flags & HasKey)
        message.SetPresharedKey(parser.TakeBytes(FrameMessage::Key().size()));
    message.Status = MessageStatus(parser.Take<std::int32_t>());
    message.SyncRequest = parser.Take<std::uint8_t>() != 0;
    message.SyncResponse = parser.Take<std::uint8_t>() != 0;
    message.TimestampUtc = DateTime(parser.Take<std::int64_t>());
    if (flags & HasExpiration)
        message.ExpirationUtc = DateTime(parser.Take<std::int64_t>());
    message.ConversationGuid = parser.TakeGuid();
    if (flags & HasSender)
        message.SenderGuid = parser.TakeGuid();
    // Bytes after the last known field are ignored, so a header may be longer than the fields read
    // here. Metadata stays `std::nullopt` even if its flag is set.
    return message;
}

FrameMessage FrameMessageBuilder::BuildFromStream(const std::shared_ptr<ByteStream> &stream,
                                                  std::int64_t maxHeaderSize)
{
    if (!stream)
        throw std::invalid_argument("stream is missing.");
    if (!stream->CanRead())
        throw std::invalid_argument("Cannot read from stream.");

    char prefix[LengthSize];
    ReadByteArray(*stream, prefix);
    const auto length = HeaderParser({prefix, LengthSize}).Take<std::int32_t>();
    // The negative case must be excluded before the conversions to `size_t` below, which would
    // turn it into a huge size. A length of 0 is rejected afterwards by ReadByteArray.
    if (length < 0 || length > maxHeaderSize)
        throw IoError("Invalid header size (" + std::to_string(length) +
                      "), must be more than zero and less or equal to " + std::to_string(maxHeaderSize) +
                      " bytes.");

    char fixedBuffer[MaxKnownHeaderSize];
    std::string longBuffer;
    // A header of up to 79 bytes, say 47, fits into the fixed buffer and needs no allocation. A
    // longer one, say 200, goes into the string. Both buffers may end with this function, because
    // the parser copies every field.
    std::span<char> header(fixedBuffer, std::min(size_t(length), sizeof fixedBuffer));
    if (size_t(length) > sizeof fixedBuffer) {
        longBuffer.resize(size_t(length));
        header = longBuffer;
    }
    ReadByteArray(*stream, header);
    auto message = GetFrameMessageFromBytes({header.data(), header.size()});
    message.DataStream = stream;

    // FrameReader adds this length to its read position to find the next frame, so a negative
    // value would point backwards.
    if (message.ContentLength < 0)
        throw IoError("Invalid content length.");
    // Also limits how much FrameReader waits for, since it holds a frame back until the whole
    // payload is buffered.
    if (message.ContentLength > MaxContentLength)
        throw IoError("Content length exceeds the max content length. " +
                      std::to_string(message.ContentLength) + " > " + std::to_string(MaxContentLength) +
                      " bytes.");
    return message;
}

FrameMessage FrameMessageBuilder::ConstructNew(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                                               bool syncRequest, bool syncResponse,
                                               std::optional<DateTime> expirationUtc,
                                               std::optional<MetadataMap> metadata)
{
    if (contentLength < 0)
        throw std::invalid_argument("Content length must be zero or greater.");
    if (contentLength > 0 && (!stream || !stream->CanRead()))
        throw std::invalid_argument("Cannot read from supplied stream.");
    FrameMessage message;
    message.ContentLength = contentLength;
    message.DataStream = std::move(stream);
    message.SyncRequest = syncRequest;
    message.SyncResponse = syncResponse;
    // Replaces the constructor's default even with `std::nullopt`. Without this, a message meant
    // never to expire would carry its creation time as expiration.
    message.ExpirationUtc = expirationUtc;
    message.Metadata = std::move(metadata);
    return message;
}

FrameMessage FrameMessageBuilder::ConstructNew(std::string_view payload, std::optional<MetadataMap> metadata)
{
    // Passes a length of 0 because a larger one would require a stream. The real length is set
    // afterwards, and DataStream stays null.
    auto message = ConstructNew(0, nullptr, false, false, {}, std::move(metadata));
    message.ContentLength = std::int64_t(payload.size());
    return message;
}

FrameMessage FrameMessageBuilder::ConstructSyncRequest(std::string_view payload,
                                                       std::optional<MetadataMap> metadata, TimeSpan limit)
{
    auto message = ConstructNew(payload, std::move(metadata));
    message.SyncRequest = true;
    // Counts from the message's own timestamp instead of reading the clock again, so the
    // receiver's subtraction of both times yields exactly `limit`.
    message.ExpirationUtc = message.TimestampUtc + limit;
    return message;
}

FrameMessage FrameMessageBuilder::ConstructSyncResponse(const SyncRequest &request,
                                                        const SyncResponse &response)
{
    auto message = ConstructNew(response.Data.value_or(""), response.Metadata);
    message.SyncResponse = true;
    // The expiration and the conversation id come from the request, not from the fields of
    // `response`. The id replaces the newly generated one, so the response carries the same id as
    // its request.
    message.ExpirationUtc = request.ExpirationUtc;
    message.ConversationGuid = request.ConversationGuid;
    return message;
}

FrameMessage FrameMessageBuilder::ConstructStatus(MessageStatus status)
{
    FrameMessage message;
    message.Status = status;
    return message;
}

void FrameMessageBuilder::ReadByteArray(ByteStream &stream, std::span<char> data)
{
    if (data.empty())
        throw std::out_of_range("Size must be greater than zero.");
    // One read may return only part of the data, for example 1 byte of a 4-byte prefix; the next
    // then fills the remaining 3.
    while (!data.empty()) {
        const auto read = stream.Read(data);
        if (read == 0)
            throw IoError("End of stream reached.");
        data = data.subspan(read);
    }
}
