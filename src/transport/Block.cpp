#include "transport/Block.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace
{
using Memory = std::unique_ptr<char[]>;

/// A pool of unused memory for large blocks.
class BlockPool
{
public:
    /// The pool is never destroyed, because connections in static variables may use it until the program
    /// ends.
    static BlockPool &Instance()
    {
        static auto &pool = *new BlockPool;
        return pool;
    }

    Memory Take()
    {
        const std::lock_guard lock(mutex);
        if (unused.empty())
            return std::make_unique_for_overwrite<char[]>(Block::LargeCapacity);
        auto memory = std::move(unused.back());
        unused.pop_back();
        return memory;
    }

    void Return(Memory memory)
    {
        const std::lock_guard lock(mutex);
        if (unused.size() < MaxUnused)
            unused.push_back(std::move(memory));
    }

private:
    static constexpr size_t MaxUnused = 32;

    std::mutex mutex;
    std::vector<Memory> unused;
};

/// Prefetches memory for writing. The memory was last used by the socket thread and is still in the cache of
/// another processor core. Without prefetching, bursts of small frames are sent less than half as fast.
#ifdef __x86_64__
[[gnu::target("prfchw")]]
#endif
void PrefetchForWriting(const char *begin, const char *end)
{
    constexpr std::ptrdiff_t CacheLine = 64;
    for (std::ptrdiff_t offset = 0; offset < end - begin; offset += CacheLine)
        __builtin_prefetch(begin + offset, 1);
}
} // namespace

Block::Block(size_t capacity)
    : memory(capacity == LargeCapacity ? BlockPool::Instance().Take()
                                       : std::make_unique_for_overwrite<char[]>(capacity)),
      capacity(capacity)
{
}

Block::~Block()
{
    if (memory && capacity == LargeCapacity)
        BlockPool::Instance().Return(std::move(memory));
}

void Block::Append(std::string_view bytes)
{
    std::ranges::copy(bytes, FreeSpace().begin());
    MarkFilled(bytes.size());
    constexpr size_t PrefetchDistance = 1024;
    const auto end = std::min(size + PrefetchDistance, capacity);
    PrefetchForWriting(memory.get() + std::max(size, end - bytes.size()), memory.get() + end);
}
