/*
 * Limits reads to one payload, with a mutex that keeps the position in step with the underlying
 * stream.
 */
#include "transport/FrameStream.h"

#include <stdexcept>

FrameStream::FrameStream(std::int64_t contentLength, std::shared_ptr<ByteStream> stream)
    : stream(std::move(stream)), length(contentLength)
{
    if (contentLength < 0)
        throw std::invalid_argument("Content length must be zero or greater.");
    if (!this->stream)
        throw std::invalid_argument("stream is missing.");
    if (!this->stream->CanRead())
        throw std::invalid_argument("Cannot read from supplied stream.");
}

std::int64_t FrameStream::Position() const
{
    const std::lock_guard lock(mutex);
    return position;
}

size_t FrameStream::Read(std::span<char> buffer)
{
    const std::lock_guard lock(mutex);
    // With length 10, position 8 and a 5-byte buffer, only 2 bytes are requested. At the end the
    // result is 0 without touching the stream, whose next bytes lie outside this view.
    const auto count = size_t(std::min<std::int64_t>(std::int64_t(buffer.size()), length - position));
    if (count == 0)
        return 0;
    const auto read = stream->Read(buffer.first(count));
    position += std::int64_t(read);
    return read;
}
