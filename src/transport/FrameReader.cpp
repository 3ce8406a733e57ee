#include "transport/FrameReader.h"

#include <utility>

#include "transport/FrameMessageBuilder.h"

std::optional<FrameMessage> FrameReader::Next(std::int64_t maxHeaderSize, const PayloadRule &carriesPayload)
{
    if (!incomplete) {
        const auto unread = size_t(nextFrame - buffer->Position());
        buffer->Skip(std::min(unread, buffer->Waiting().size()));
        if (!HasHeader(maxHeaderSize) && !buffer->HasEnded())
            return {};
        incomplete = FrameMessageBuilder::BuildFromStream(buffer, maxHeaderSize);
    }
    const auto payload = carriesPayload(*incomplete) ? incomplete->ContentLength : 0;
    if (std::int64_t(buffer->Waiting().size()) < payload && !buffer->HasEnded())
        return {};
    nextFrame = buffer->Position() + payload;
    return std::exchange(incomplete, {});
}

bool FrameReader::HasHeader(std::int64_t maxHeaderSize) const
{
    const auto waiting = buffer->Waiting();
    if (waiting.size() < 4)
        return false;
    std::uint32_t length = 0;
    for (size_t i = 0; i < 4; ++i)
        length |= std::uint32_t(std::uint8_t(waiting[i])) << (8 * i);
    // A length that is out of bounds is enough to refuse the frame.
    return std::int32_t(length) < 0 || length > maxHeaderSize || waiting.size() - 4 >= length;
}
