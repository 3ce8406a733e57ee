#pragma once

#include <exception>
#include <optional>
#include <type_traits>
#include <utility>
#include <variant>

/// The result of an operation: either its return value or the exception that it threw.
template<class T>
class Outcome
{
public:
    using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

    explicit Outcome(Value value) : value(std::move(value)) {}
    explicit Outcome(std::exception_ptr error) : error(error) {}

    template<class Work>
    static Outcome Of(Work &&work)
    {
        try {
            if constexpr (!std::is_void_v<T>)
                return Outcome(work());
            work();
            return Outcome(Value());
        } catch (...) {
            return Outcome(std::current_exception());
        }
    }

    /// Moves the return value out, or rethrows the exception. Call it only once.
    T Take()
    {
        if (error)
            std::rethrow_exception(error);
        if constexpr (!std::is_void_v<T>)
            return std::move(*value);
    }

private:
    std::optional<Value> value;
    std::exception_ptr error;
};
