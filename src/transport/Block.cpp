#include "transport/Block.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace
{
using Memory = std::unique_ptr<char[]>;

/// A pool of unused memory for large blocks.
class Spares
{
public:
    /// The pool is never destroyed, because static connections may use it until the program ends.
    static Spares &Shared()
    {
        static auto &spares = *new Spares;
        return spares;
    }

    Memory Take()
    {
        const std::lock_guard lock(mutex);
        if (kept.empty())
            return std::make_unique_for_overwrite<char[]>(Block::Large);
        auto memory = std::move(kept.back());
        kept.pop_back();
        return memory;
    }

    void Keep(Memory memory)
    {
        const std::lock_guard lock(mutex);
        if (kept.size() < Most)
            kept.push_back(std::move(memory));
    }

private:
    static constexpr size_t Most = 32;

    std::mutex mutex;
    std::vector<Memory> kept;
};

/// Prefetches memory for writing. The memory was last used by the socket thread and is still in that core's
/// cache. Without prefetching, bursts of small frames are sent less than half as fast.
#ifdef __x86_64__
[[gnu::target("prfchw")]]
#endif
void PrepareForWriting(const char *begin, const char *end)
{
    constexpr std::ptrdiff_t CacheLine = 64;
    for (std::ptrdiff_t offset = 0; offset < end - begin; offset += CacheLine)
        __builtin_prefetch(begin + offset, 1);
}
} // namespace

Block::Block(size_t room)
    : memory(room == Large ? Spares::Shared().Take() : std::make_unique_for_overwrite<char[]>(room)),
      room(room)
{
}

Block::~Block()
{
    if (memory && room == Large)
        Spares::Shared().Keep(std::move(memory));
}

void Block::Append(std::string_view bytes)
{
    std::ranges::copy(bytes, Free().begin());
    Grow(bytes.size());
    constexpr size_t Ahead = 1024;
    const auto end = std::min(size + Ahead, room);
    PrepareForWriting(memory.get() + std::max(size, end - bytes.size()), memory.get() + end);
}
