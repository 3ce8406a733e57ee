#pragma once

#include "transport/FramedTcpSettings.h"

/// Connection settings and timeouts of a FramedTcpClient.
struct FramedTcpClientSettings : FramedTcpSettings {
    Setting<int> ConnectTimeoutSeconds{
        5, [](int seconds) { Require(seconds > 0, "ConnectTimeoutSeconds must be greater than zero."); }};
    /// Disconnects if nothing is received for this time. 0 disables the timeout.
    Setting<int> IdleServerTimeoutMs{
        0, [](int time) { Require(time >= 0, "IdleServerTimeoutMs must be zero or greater."); }};
    Setting<int> IdleServerEvaluationIntervalMs{
        1000, [](int time) {
            if (time <= 0)
                throw std::out_of_range("IdleServerEvaluationIntervalMs must be one or greater.");
        }};
    /// The local port from which the client connects. 0 uses any free port.
    Setting<int> LocalPort{0, [](int port) {
                               Require(port == 0 || (port >= 1024 && port <= 65535),
                                       "Valid values for LocalPort are 0, 1024-65535.");
                           }};
};
