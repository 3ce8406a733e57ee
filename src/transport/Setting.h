#pragma once

#include <atomic>
#include <mutex>
#include <stdexcept>

/// A thread-safe value that is validated on each change.
template<class T>
class Setting
{
public:
    /// Validates a new value. Throws if it is not allowed.
    using Check = void (*)(T value);

    Setting(T value = {}, Check check = nullptr) : value(std::move(value)), check(check) {}
    Setting(const Setting &other) : Setting(other.Get(), other.check) {}

    Setting &operator=(T next)
    {
        if (check)
            check(next);
        value.store(std::move(next));
        return *this;
    }
    Setting &operator=(const Setting &other) { return *this = other.Get(); }

    T Get() const { return value.load(); }
    operator T() const { return Get(); }

private:
    /// Replaces std::atomic for types that it does not support, such as strings and lists.
    class Locked
    {
    public:
        explicit Locked(T value) : value(std::move(value)) {}
        T load() const
        {
            const std::lock_guard lock(mutex);
            return value;
        }
        void store(T next)
        {
            const std::lock_guard lock(mutex);
            value = std::move(next);
        }

    private:
        mutable std::mutex mutex;
        T value;
    };

    std::conditional_t<std::is_scalar_v<T>, std::atomic<T>, Locked> value;
    Check check;
};

inline void Require(bool condition, const char *message)
{
    if (!condition)
        throw std::invalid_argument(message);
}
