#pragma once

#include <memory>
#include <span>
#include <string_view>

/// A memory buffer of fixed size for bytes that are sent or received. Bytes are appended until it is full.
class Block
{
public:
    /// Bytes, for connections with little traffic. Small, because each open connection always has one
    /// allocated for its pending read.
    static constexpr size_t Small = 16 * 1024;
    /// Bytes, for connections with much traffic. A few blocks of this size are pooled, because allocating
    /// fresh memory is slower than filling it.
    static constexpr size_t Large = 256 * 1024;

    explicit Block(size_t capacity);
    Block(Block &&) = default;
    ~Block();

    std::string_view Bytes() const { return {memory.get(), size}; }
    std::span<char> FreeSpace() { return {memory.get() + size, capacity - size}; }
    /// Marks the first `count` bytes of FreeSpace() as filled.
    void MarkFilled(size_t count) { size += count; }
    /// The caller must check that the bytes fit into FreeSpace().
    void Append(std::string_view bytes);

private:
    std::unique_ptr<char[]> memory;
    size_t capacity;
    size_t size = 0;
};
