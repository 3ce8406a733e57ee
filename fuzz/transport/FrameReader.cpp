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

/// Reads all frames that are here, as a link does, and answers false when the link would end.
bool ReadFrames(FrameReader &reader)
{
    const auto carriesPayload = [](const FrameMessage &frame) {
        return frame.Status != MessageStatus::Removed;
    };
    try {
        while (const auto *frame = reader.Next(16384, carriesPayload)) {
            frame->ToString();
            if (frame->SyncRequest)
                FrameCommon::GetExpirationTimestamp(*frame);
            // Some handlers leave part of the payload unread.
            if (!frame->SyncResponse && carriesPayload(*frame))
                FrameCommon::ReadMessageData(*frame, 65536);
            // What has been read must survive being written.
            const auto header = FrameMessageBuilder::GetHeaderBytes(*frame);
            const auto again =
                FrameMessageBuilder::GetFrameMessageFromBytes(std::string_view(header).substr(4));
            if (again.ContentLength != frame->ContentLength || again.TimestampUtc != frame->TimestampUtc ||
                again.ConversationGuid != frame->ConversationGuid)
                __builtin_trap();
        }
        return true;
    } catch (const std::exception &) {
        return false;
    }
}
} // namespace

/// The first byte cuts the rest in two, so that frames also arrive in pieces.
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
        __builtin_trap(); // an ended line always ends in an error
    return 0;
}
