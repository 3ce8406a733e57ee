#pragma once

#include <cstdint>
#include <memory>
#include <mutex>

#include "transport/ByteStream.h"

/// A view of the next `contentLength` bytes of another stream. Never reads beyond them.
class FrameStream : public ByteStream
{
public:
    FrameStream(std::int64_t contentLength, std::shared_ptr<ByteStream> stream);

    /// Returns how many bytes have been read so far.
    std::int64_t Position() const;
    /// Thread-safe. Concurrent calls return different bytes.
    size_t Read(std::span<char> buffer) override;

    /// Returns the total number of bytes. Currently unused.
    std::int64_t Length() const { return length; }

private:
    mutable std::mutex mutex;
    const std::shared_ptr<ByteStream> stream;
    const std::int64_t length;
    std::int64_t position = 0;
};
