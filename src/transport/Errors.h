#pragma once

#include <stdexcept>

// What can go wrong on a link, besides std::invalid_argument and std::out_of_range for wrong arguments.

/// The line failed or ended, or what came over it is no frame.
struct IoError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The work was called off on this side.
struct CancelledError : std::runtime_error {
    CancelledError() : runtime_error("The operation was canceled.") {}
};

struct TimeoutError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The other side could not prove who it is.
struct AuthenticationError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The object is not in a state in which this can be asked of it.
struct InvalidOperationError : std::logic_error {
    using logic_error::logic_error;
};
