#include "transport/ReceiveBuffer.h"

void ReceiveBuffer::Add(Block block)
{
    const auto count = block.Bytes().size();
    size += count;
    // Appends small pieces to the last block. Otherwise a frame that arrives byte by byte would use one block
    // per byte.
    if (!blocks.empty() && count <= blocks.back().FreeSpace().size())
        blocks.back().Append(block.Bytes());
    else
        blocks.push_back(std::move(block));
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
    while (!blocks.empty() && begin >= blocks.front().Bytes().size()) {
        begin -= blocks.front().Bytes().size();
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
        copied += block.Bytes().copy(buffer.data() + copied, buffer.size() - copied, from);
        from = 0;
        if (copied == buffer.size())
            break;
    }
    return copied;
}
