#pragma once

#include <vector>

#include "transport/FramedTcpSettings.h"

/// Limits, timeouts and address filters of a FramedTcpServer.
struct FramedTcpServerSettings : FramedTcpSettings {
    /// Disconnects clients that send nothing for this time. 0 disables the timeout.
    Setting<int> IdleClientTimeoutSeconds{
        0, [](int seconds) { Require(seconds >= 0, "IdleClientTimeoutSeconds must be zero or greater."); }};
    Setting<int> MaxConnections{
        4096, [](int count) { Require(count > 0, "Max connections must be greater than zero."); }};
    /// Maximum number of bytes queued for a client that does not read. The next `SendAsync` beyond this limit
    /// disconnects the client. 0 means no limit.
    Setting<size_t> MaxUnreadBytes = 0;
    /// If not empty, only clients with these IP addresses may connect.
    Setting<std::vector<std::string>> PermittedIPs;
    Setting<std::vector<std::string>> BlockedIPs;
};
