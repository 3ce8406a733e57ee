#pragma once

#include <stdexcept>

/// An operation did not finish in time.
struct TimeoutError : std::runtime_error {
    using runtime_error::runtime_error;
};
