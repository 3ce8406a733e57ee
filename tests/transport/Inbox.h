#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <optional>
#include <thread>

using namespace std::chrono_literals;

/// The maximum time to wait for an expected event. Long enough for a busy computer.
constexpr auto Timeout = 20s;
/// How long tests wait to check that something does not happen.
constexpr auto QuietPeriod = 150ms;

/// A queue through which handlers on network threads pass values to the test. Copies share their content,
/// because a handler may run longer than the test.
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
    /// Returns `std::nullopt` if no item arrives within the limit.
    std::optional<Item> Take(std::chrono::milliseconds limit = Timeout) const
    {
        std::unique_lock lock(shared->mutex);
        if (!shared->changed.wait_for(lock, limit, [&] { return !shared->items.empty(); }))
            return {};
        auto item = std::move(shared->items.front());
        shared->items.pop_front();
        return item;
    }
    bool StaysEmpty() const { return !Take(QuietPeriod); }
    /// Removes items until the wanted one arrives. Returns false if it does not arrive in time.
    bool Receives(const Item &wanted) const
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

/// Waits until the condition is true. Returns false after the timeout.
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
