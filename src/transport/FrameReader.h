#pragma once

#include <functional>

#include "transport/FrameMessage.h"
#include "transport/ReceiveBuffer.h"

/// Splits the received bytes of a connection into frames.
class FrameReader
{
public:
    /// Returns whether a frame's payload follows its header. Some frames have no payload, even if their
    /// header specifies a length.
    using PayloadRule = std::function<bool(const FrameMessage &)>;

    ReceiveBuffer &Buffer() { return *buffer; }

    /// Returns the next frame, or `nullptr` if it has not arrived completely. When the connection has ended,
    /// returns an incomplete frame once and then throws. Also throws if the data is invalid.
    ///
    /// The payload can be read from the frame's DataStream until the next call.
    const FrameMessage *Next(std::int64_t maxHeaderSize, const PayloadRule &hasPayload);

private:
    bool HasHeader(std::int64_t maxHeaderSize) const;

    std::shared_ptr<ReceiveBuffer> buffer = std::make_shared<ReceiveBuffer>();
    FrameMessage frame = FrameMessage::Blank();
    bool isPayloadIncomplete = false;
    std::int64_t nextFrame = 0;
};
