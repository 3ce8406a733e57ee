#pragma once

#include "base/TimeoutError.h"

// The exceptions of the transport layer. Invalid arguments throw std::invalid_argument or std::out_of_range
// instead.

/// The connection failed or was closed by the remote side, or received data is not a valid frame.
struct IoError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// This side cancelled the operation or closed the connection.
struct CancelledError : std::runtime_error {
    CancelledError() : runtime_error("The operation was canceled.") {}
};

/// The remote side could not be authenticated.
struct AuthenticationError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The object is in the wrong state for this call, for example because it is not connected.
struct InvalidOperationError : std::logic_error {
    using logic_error::logic_error;
};
