#include "transport/ReceiveBuffer.h"

#include <algorithm>
#include <utility>

std::span<char> ReceiveBuffer::Room()
{
    std::copy(bytes.begin() + std::ptrdiff_t(begin), bytes.begin() + std::ptrdiff_t(end), bytes.begin());
    end -= std::exchange(begin, 0);
    if (bytes.size() < end + room)
        bytes.resize(end + room);
    return {bytes.data() + end, room};
}

void ReceiveBuffer::Add(size_t count)
{
    // A sender who fills all the room has more: fewer and larger reads are then much faster.
    if (count == room)
        room = std::min(room * 2, LargestRoom);
    end += count;
}

void ReceiveBuffer::End(std::exception_ptr reason)
{
    ended = true;
    error = std::move(reason);
}

void ReceiveBuffer::Skip(size_t count)
{
    begin += count;
    position += std::int64_t(count);
}

size_t ReceiveBuffer::Read(std::span<char> buffer)
{
    if (error && begin == end)
        std::rethrow_exception(error);
    const auto count = Waiting().copy(buffer.data(), buffer.size());
    Skip(count);
    return count;
}
