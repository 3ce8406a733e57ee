#include "transport/Backlog.h"

namespace
{
/// Far more than a peer causes who waits for his answers.
constexpr size_t Limit = 32 << 20;
/// About what it takes to keep track of one frame, however short.
constexpr size_t Overhead = 512;
} // namespace

Backlog::Entry Backlog::Add(size_t payloadSize)
{
    const auto size = payloadSize + Overhead;
    const bool fits = (*total += size) <= Limit;
    const Entry entry(total.get(), [total = total, size](void *) { *total -= size; });
    return fits ? entry : nullptr;
}
