/*
 * Races a routine against a timer and returns whichever outcome arrives first. `ReportOutcome`
 * turns the routine's value or exception into an `Outcome` for a callback, and `TimeoutAfter`
 * hands the same callback to both sides. The routine runs detached, so it can still report after
 * the timeout, and the callback has to accept that late call.
 */
#pragma once

#include "base/DateTime.h"
#include "base/NumberFormat.h"
#include "base/TimeoutError.h"
#include "engine/Clock.h"
#include "engine/Outcome.h"

template<class T>
Routine<> ReportOutcome(Routine<T> work, std::function<void(Outcome<T>)> report)
{
    std::exception_ptr error;
    try {
        // A void routine yields no value to pass on, so `std::monostate` marks its success.
        if constexpr (std::is_void_v<T>) {
            co_await work;
            report(Outcome<T>(std::monostate()));
        } else {
            report(Outcome<T>(co_await work));
        }
    } catch (...) {
        error = std::current_exception();
    }
    if (error)
        report(Outcome<T>(error));
}

/// Waits for the routine's result, but not longer than `timeout`. After that, throws TimeoutError; the
/// routine itself continues to run. Currently unused.
template<class T>
Routine<T> TimeoutAfter(Routine<T> work, TimeSpan timeout)
{
    Routines timer;
    auto first = co_await Await<Outcome<T>>([&](auto done) {
        StartDetached(ReportOutcome<T>(std::move(work), done));
        // Takes its values as parameters, which are copied into the coroutine. Captures would be
        // lost with the temporary lambda while the timer still waits.
        timer.Start([](TimeSpan timeout, std::function<void(Outcome<T>)> done) -> Routine<> {
            co_await Clock::Seconds(std::chrono::duration<double>(timeout).count());
            const std::chrono::duration<double, std::milli> milliseconds(timeout);
            done(Outcome<T>(std::make_exception_ptr(
                TimeoutError("The operation has timed out after " +
                             NumberFormat::Invariant(milliseconds.count()) + " ms."))));
        }(timeout, done));
    });
    co_return first.Take();
}
