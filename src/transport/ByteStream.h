#pragma once

#include <algorithm>
#include <span>
#include <string>

/// A stream that is read sequentially.
class ByteStream
{
public:
    virtual ~ByteStream() = default;
    virtual bool CanRead() const { return true; }
    /// Reads the bytes that are available, up to the size of the buffer. Returns their number, or 0 at the
    /// end of the stream.
    virtual size_t Read(std::span<char> buffer) = 0;
};

/// A stream that reads from a string.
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
