#pragma once

#include <cstdint>
#include <deque>
#include <exception>

#include "transport/Block.h"
#include "transport/ByteStream.h"

/// The bytes that a connection has received and that have not been read yet.
class ReceiveBuffer : public ByteStream
{
public:
    void Add(Block block);
    /// Marks the end of the stream. Reading beyond the last byte throws `error`, or returns 0 if `error` is
    /// `nullptr`.
    void End(std::exception_ptr error);

    bool HasEnded() const { return ended; }
    /// Returns the number of unread bytes.
    size_t Size() const { return size; }
    /// Returns the number of bytes read since the connection was opened.
    std::int64_t Position() const { return position; }
    void Skip(size_t count);
    size_t Read(std::span<char> buffer) override;
    /// Copies the next bytes without removing them from the buffer.
    size_t Peek(std::span<char> buffer) const;

private:
    std::deque<Block> blocks;
    size_t begin = 0; // offset of the next byte in the first block
    size_t size = 0;
    std::int64_t position = 0;
    bool ended = false;
    std::exception_ptr error;
};
