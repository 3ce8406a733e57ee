#pragma once

#include <functional>

#include "transport/FrameMessage.h"
#include "transport/ReceiveBuffer.h"

/// Cuts the bytes that arrive on a link into frames.
class FrameReader
{
public:
    /// Whether the payload that a header announces follows it: some frames carry none, whatever they say.
    using PayloadRule = std::function<bool(const FrameMessage &)>;

    ReceiveBuffer &Buffer() { return *buffer; }

    /// The next frame when all of it is here, or as much as will ever come; null before. Its payload is read
    /// from its stream; what is left of it is skipped. Throws when the bytes are no frame or the line has
    /// ended.
    const FrameMessage *Next(std::int64_t maxHeaderSize, const PayloadRule &carriesPayload);

private:
    bool HasHeader(std::int64_t maxHeaderSize) const;

    std::shared_ptr<ReceiveBuffer> buffer = std::make_shared<ReceiveBuffer>();
    FrameMessage frame = FrameMessage::Blank();
    bool isPayloadArriving = false;
    std::int64_t nextFrame = 0;
};
