#include "transport/ReceiveBuffer.h"

#include <cstring>

void ReceiveBuffer::Add(Block block)
{
    size += block.size;
    if (blocks.empty() || blocks.back().room - blocks.back().size < block.size) {
        blocks.push_back(std::move(block));
        return;
    }
    // Or a frame that trickles in byte by byte would take a block for each of them.
    auto &last = blocks.back();
    std::memcpy(last.bytes.get() + last.size, block.bytes.get(), block.size);
    last.size += block.size;
}

void ReceiveBuffer::End(std::exception_ptr reason)
{
    ended = true;
    error = std::move(reason);
}

void ReceiveBuffer::Skip(size_t count)
{
    size -= count;
    position += std::int64_t(count);
    begin += count;
    while (!blocks.empty() && begin >= blocks.front().size) {
        begin -= blocks.front().size;
        blocks.pop_front();
    }
}

size_t ReceiveBuffer::Read(std::span<char> buffer)
{
    if (error && size == 0)
        std::rethrow_exception(error);
    const auto count = Peek(buffer);
    Skip(count);
    return count;
}

size_t ReceiveBuffer::Peek(std::span<char> buffer) const
{
    size_t copied = 0;
    size_t from = begin;
    for (const auto &block : blocks) {
        const auto count = std::min(buffer.size() - copied, block.size - from);
        std::memcpy(buffer.data() + copied, block.bytes.get() + from, count);
        copied += count;
        from = 0;
        if (copied == buffer.size())
            break;
    }
    return copied;
}
