#pragma once

#include <memory>
#include <span>
#include <string_view>

/// A memory buffer of fixed size for bytes that are sent or received. Bytes are appended until it is full.
class Block
{
public:
    /// Capacity in bytes for connections with little traffic. Kept small, because each open connection has
    /// one such block allocated while it waits for data.
    static constexpr size_t SmallCapacity = 16 * 1024;
    /// Capacity in bytes for connections with much traffic. Unused blocks of this size are kept for reuse,
    /// because allocating new memory takes longer than writing the data into it.
    static constexpr size_t LargeCapacity = 256 * 1024;

    explicit Block(size_t capacity);
    Block(Block &&) = default;
    ~Block();

    std::string_view Bytes() const { return {memory.get(), size}; }
    std::span<char> FreeSpace() { return {memory.get() + size, capacity - size}; }
    /// Marks the first `count` bytes of FreeSpace() as filled.
    void MarkFilled(size_t count) { size += count; }
    /// Copies the bytes into the free space. The caller must check that they fit.
    void Append(std::string_view bytes);

private:
    std::unique_ptr<char[]> memory;
    size_t capacity;
    size_t size = 0;
};
