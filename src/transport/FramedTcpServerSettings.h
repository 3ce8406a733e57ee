#pragma once

#include <vector>

#include "transport/FramedTcpSettings.h"

/// Whom a server lets in, and what it puts up with.
struct FramedTcpServerSettings : FramedTcpSettings {
    /// 0 puts up with any silence.
    Setting<int> IdleClientTimeoutSeconds{
        0, [](int seconds) { Require(seconds >= 0, "IdleClientTimeoutSeconds must be zero or greater."); }};
    Setting<int> MaxConnections{
        4096, [](int count) { Require(count > 0, "Max connections must be greater than zero."); }};
    /// Who leaves more than that unread is disconnected by the next `SendAsync`. 0 keeps all in memory.
    Setting<size_t> MaxUnreadBytes = 0;
    /// When not empty, only these addresses may connect.
    Setting<std::vector<std::string>> PermittedIPs;
    Setting<std::vector<std::string>> BlockedIPs;
};
