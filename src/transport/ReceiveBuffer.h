#pragma once

#include <cstdint>
#include <deque>
#include <exception>

#include "transport/Block.h"
#include "transport/ByteStream.h"

/// The bytes that have arrived on a link and wait to be read.
class ReceiveBuffer : public ByteStream
{
public:
    void Add(Block block);
    /// Nothing more will come. With an error, reading on throws it; without, the stream has an end.
    void End(std::exception_ptr error);

    bool HasEnded() const { return ended; }
    /// The bytes that wait.
    size_t Size() const { return size; }
    /// The bytes read since the beginning.
    std::int64_t Position() const { return position; }
    void Skip(size_t count);
    size_t Read(std::span<char> buffer) override;
    /// Reads without taking.
    size_t Peek(std::span<char> buffer) const;

private:
    std::deque<Block> blocks;
    size_t begin = 0; // in the first block
    size_t size = 0;
    std::int64_t position = 0;
    bool ended = false;
    std::exception_ptr error;
};
