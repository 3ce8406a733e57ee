/*
 * Waits until a header and its payload are buffered, then hands out the frame. Between calls,
 * `nextFrame` marks where the current payload ends, and `isPayloadIncomplete` tells that the
 * header is already parsed.
 */
#include "transport/FrameReader.h"

#include <utility>

#include "transport/FrameMessageBuilder.h"

const FrameMessage *FrameReader::Next(std::int64_t maxHeaderSize, const PayloadRule &hasPayload)
{
    if (!isPayloadIncomplete) {
        // Drops what the handler left unread. If the payload ends at position 151 and reading
        // stopped at 81, 70 bytes are skipped. After an early end of the connection, fewer may
        // exist.
        const auto unread = size_t(nextFrame - buffer->Position());
        buffer->Skip(std::min(unread, buffer->Size()));
        if (!HasHeader(maxHeaderSize) && !buffer->HasEnded())
            return nullptr;
        frame = FrameMessageBuilder::BuildFromStream(buffer, maxHeaderSize);
    }
    const auto payload = hasPayload(frame) ? frame.ContentLength : 0;
    isPayloadIncomplete = std::int64_t(buffer->Size()) < payload && !buffer->HasEnded();
    nextFrame = buffer->Position() + payload;
    return isPayloadIncomplete ? nullptr : &frame;
}

bool FrameReader::HasHeader(std::int64_t maxHeaderSize) const
{
    // Peek leaves the prefix in the buffer, because BuildFromStream reads it again.
    unsigned char prefix[4];
    if (buffer->Peek({reinterpret_cast<char *>(prefix), sizeof prefix}) < sizeof prefix)
        return false;
    const auto length =
        std::int32_t(prefix[0] | prefix[1] << 8 | prefix[2] << 16 | std::uint32_t(prefix[3]) << 24);
    // Also returns true if the header's length is invalid. Waiting for more bytes would be useless, because
    // BuildFromStream rejects such a frame.
    return length < 0 || length > maxHeaderSize || buffer->Size() >= sizeof prefix + size_t(length);
}
