#pragma once

#include <atomic>
#include <stdexcept>

/// A value that any thread may change at any time, and that refuses what makes no sense.
template<class T>
class Setting
{
public:
    /// Throws when the value is not allowed.
    using Check = void (*)(T value);

    Setting(T value, Check check = nullptr) : value(value), check(check) {}
    Setting(const Setting &other) : value(T(other)), check(other.check) {}

    Setting &operator=(T next)
    {
        if (check)
            check(next);
        value = next;
        return *this;
    }
    Setting &operator=(const Setting &other) { return *this = T(other); }
    operator T() const { return value; }

private:
    std::atomic<T> value;
    Check check;
};

inline void Require(bool condition, const char *complaint)
{
    if (!condition)
        throw std::invalid_argument(complaint);
}
