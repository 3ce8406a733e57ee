#pragma once

#include <cstdint>
#include <memory>
#include <mutex>

#include "transport/ByteStream.h"

/// The next so many bytes of another stream. Whatever follows them stays unread.
class FrameStream : public ByteStream
{
public:
    FrameStream(std::int64_t contentLength, std::shared_ptr<ByteStream> stream);

    /// The bytes read so far.
    std::int64_t Position() const;
    /// Several threads may read: each gets bytes of its own.
    size_t Read(std::span<char> buffer) override;

    // Without a caller in the game.
    std::int64_t Length() const { return length; }

private:
    mutable std::mutex mutex;
    const std::shared_ptr<ByteStream> stream;
    const std::int64_t length;
    std::int64_t position = 0;
};
