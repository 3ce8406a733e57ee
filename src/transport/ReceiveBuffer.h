#pragma once

#include <cstdint>
#include <exception>
#include <string_view>
#include <vector>

#include "transport/ByteStream.h"

/// The bytes that have arrived on a link and wait to be read.
class ReceiveBuffer : public ByteStream
{
public:
    /// Where the next bytes from the line go. `Add` then tells how many came.
    std::span<char> Room();
    void Add(size_t count);
    /// Nothing more will come. With an error, reading on throws it; without, the stream has an end.
    void End(std::exception_ptr error);

    bool HasEnded() const { return ended; }
    std::string_view Waiting() const { return {bytes.data() + begin, end - begin}; }
    /// The bytes read since the beginning.
    std::int64_t Position() const { return position; }
    void Skip(size_t count);
    size_t Read(std::span<char> buffer) override;

private:
    static constexpr size_t SmallestRoom = 64 * 1024;
    static constexpr size_t LargestRoom = 256 * 1024;

    std::vector<char> bytes;
    size_t begin = 0;
    size_t end = 0;
    size_t room = SmallestRoom;
    std::int64_t position = 0;
    bool ended = false;
    std::exception_ptr error;
};
