#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <optional>
#include <thread>

using namespace std::chrono_literals;

/// Long enough for a machine that is busy with other things.
constexpr auto Timeout = 20s;
/// How long a test looks out for what must not happen.
constexpr auto Moment = 150ms;

/// What handlers on network threads report to the test. Copies share it, since a handler may outlive the
/// test.
template<class Item>
class Inbox
{
public:
    void Put(Item item) const
    {
        const std::lock_guard lock(shared->mutex);
        shared->items.push_back(std::move(item));
        shared->changed.notify_all();
    }
    /// Nothing when none comes in time.
    std::optional<Item> Take(std::chrono::milliseconds limit = Timeout) const
    {
        std::unique_lock lock(shared->mutex);
        if (!shared->changed.wait_for(lock, limit, [&] { return !shared->items.empty(); }))
            return {};
        auto item = std::move(shared->items.front());
        shared->items.pop_front();
        return item;
    }
    bool StaysEmpty() const { return !Take(Moment); }
    /// Takes items until that one comes.
    bool Gets(const Item &wanted) const
    {
        while (const auto item = Take())
            if (*item == wanted)
                return true;
        return false;
    }

private:
    struct Shared {
        std::mutex mutex;
        std::condition_variable changed;
        std::deque<Item> items;
    };
    std::shared_ptr<Shared> shared = std::make_shared<Shared>();
};

/// Looks until it is so, with a deadline.
template<class Condition>
bool Eventually(Condition condition)
{
    const auto deadline = std::chrono::steady_clock::now() + Timeout;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > deadline)
            return false;
        std::this_thread::sleep_for(2ms);
    }
    return true;
}
