#pragma once

#include <memory>
#include <span>
#include <string_view>

/// Room for bytes on their way to or from a line, filled from the front.
class Block
{
public:
    /// For a quiet link: little, since the room waits with each read.
    static constexpr size_t Small = 16 * 1024;
    /// For a burst. A few of these are kept to be used again: fresh memory costs more than filling it.
    static constexpr size_t Large = 256 * 1024;

    explicit Block(size_t room);
    Block(Block &&) = default;
    ~Block();

    std::string_view Bytes() const { return {memory.get(), size}; }
    std::span<char> Free() { return {memory.get() + size, room - size}; }
    /// That many bytes of Free() have been filled.
    void Grow(size_t count) { size += count; }
    /// They must fit.
    void Append(std::string_view bytes);

private:
    std::unique_ptr<char[]> memory;
    size_t room;
    size_t size = 0;
};
