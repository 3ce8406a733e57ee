#include <cstdint>
#include <cstring>

#include "transport/Errors.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FrameReader.h"

namespace
{
void Receive(FrameReader &reader, std::string_view bytes)
{
    Block block(bytes.size());
    block.Append(bytes);
    reader.Buffer().Add(std::move(block));
}

/// Reads all complete frames, like a connection does. Returns false on an error that would end the
/// connection.
bool ReadFrames(FrameReader &reader)
{
    const auto hasPayload = [](const FrameMessage &frame) { return frame.Status != MessageStatus::Removed; };
    try {
        while (const auto *frame = reader.Next(16384, hasPayload)) {
            frame->ToString();
            if (frame->SyncRequest)
                FrameCommon::GetExpirationTimestamp(*frame);
            // Leaves the payload of responses unread, like some handlers do.
            if (!frame->SyncResponse && hasPayload(*frame))
                FrameCommon::ReadMessageData(*frame, 65536);
            // A header that has been read must stay the same when it is written and read again.
            const auto header = FrameMessageBuilder::GetHeaderBytes(*frame);
            const auto reread =
                FrameMessageBuilder::GetFrameMessageFromBytes(std::string_view(header).substr(4));
            if (reread.ContentLength != frame->ContentLength || reread.TimestampUtc != frame->TimestampUtc ||
                reread.ConversationGuid != frame->ConversationGuid)
                __builtin_trap();
        }
        return true;
    } catch (const std::exception &) {
        return false;
    }
}
} // namespace

/// Fuzzes the frame parser. The first byte defines where the other bytes are split, so that frames also
/// arrive in two parts.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, size_t size)
{
    if (size == 0)
        return 0;
    const std::string_view bytes(reinterpret_cast<const char *>(data) + 1, size - 1);
    const auto cut = bytes.size() * data[0] / 255;
    FrameReader reader;
    Receive(reader, bytes.substr(0, cut));
    if (!ReadFrames(reader))
        return 0;
    Receive(reader, bytes.substr(cut));
    if (!ReadFrames(reader))
        return 0;
    reader.Buffer().End(nullptr);
    if (ReadFrames(reader))
        __builtin_trap(); // reading after the end of a connection must always fail
    return 0;
}
