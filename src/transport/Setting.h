#pragma once

#include <atomic>
#include <mutex>
#include <stdexcept>

/// A value that any thread may change at any time, and that refuses what makes no sense.
template<class T>
class Setting
{
public:
    /// Throws when the value is not allowed.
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
    /// What std::atomic is for a number, for texts and lists.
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

inline void Require(bool condition, const char *complaint)
{
    if (!condition)
        throw std::invalid_argument(complaint);
}
