#include "transport/FrameCommon.h"

#include "transport/Errors.h"

std::string FrameCommon::ReadFromStream(ByteStream &stream, std::int64_t count, int bufferLength)
{
    std::string data;
    if (count <= 0)
        return data;
    if (bufferLength <= 0)
        throw std::invalid_argument("Buffer must be greater than zero bytes.");
    // The buffer grows with what arrives, so a length that is a lie costs no memory.
    while (std::int64_t(data.size()) < count) {
        const auto filled = data.size();
        data.resize(filled + size_t(std::min<std::int64_t>(count - std::int64_t(filled), bufferLength)));
        const auto read = stream.Read({data.data() + filled, data.size() - filled});
        if (read == 0)
            throw IoError("Could not read from supplied stream.");
        data.resize(filled + read);
    }
    return data;
}

std::optional<std::string> FrameCommon::ReadMessageData(const FrameMessage &message, int bufferLength)
{
    if (message.ContentLength == 0)
        return std::string();
    try {
        return ReadFromStream(*message.DataStream, message.ContentLength, bufferLength);
    } catch (const IoError &) {
        return {};
    }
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
    const auto clockDifference =
        std::chrono::round<std::chrono::milliseconds>(DateTime::SystemNow() - message.TimestampUtc);
    return *message.ExpirationUtc + clockDifference;
}
