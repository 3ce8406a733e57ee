#pragma once

#include <algorithm>
#include <span>
#include <string>

/// Bytes that are read from front to back.
class ByteStream
{
public:
    virtual ~ByteStream() = default;
    virtual bool CanRead() const { return true; }
    /// Fills the buffer as far as bytes are at hand, and answers their number: 0 is the end of the stream.
    virtual size_t Read(std::span<char> buffer) = 0;
};

/// A stream of bytes that are all in memory.
class MemoryStream : public ByteStream
{
public:
    explicit MemoryStream(std::string data = {}) : data(std::move(data)) {}

    size_t Read(std::span<char> buffer) override
    {
        const auto count = data.copy(buffer.data(), buffer.size(), position);
        position += count;
        return count;
    }

private:
    std::string data;
    size_t position = 0;
};
