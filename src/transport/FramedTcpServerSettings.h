#pragma once

#include <vector>

#include "transport/Setting.h"
#include "transport/TransportEvent.h"

/// Whom a server lets in, and what it puts up with. Changes count from their next use on.
struct FramedTcpServerSettings {
    Setting<bool> DebugMessages = false;
    /// Hears every log line. Set it before starting.
    ::Logger Logger;
    Setting<bool> AcceptInvalidCertificates = false;
    Setting<bool> MutuallyAuthenticate = false;
    /// When not empty, every client must present it first.
    std::string PresharedKey;
    Setting<bool> NoDelay = false;
    Setting<std::int64_t> MaxHeaderSize = 16384;
    Setting<int> StreamBufferSize{
        65536, [](int size) { Require(size > 0, "Stream buffer size must be greater than zero."); }};
    Setting<int> MaxProxiedStreamSize{
        67108864, [](int size) { Require(size > 0, "MaxProxiedStreamSize must be greater than zero."); }};
    /// 0 puts up with any silence.
    Setting<int> IdleClientTimeoutSeconds{
        0, [](int seconds) { Require(seconds >= 0, "IdleClientTimeoutSeconds must be zero or greater."); }};
    Setting<int> MaxConnections{
        4096, [](int count) { Require(count > 0, "Max connections must be greater than zero."); }};
    /// When not empty, only these addresses may connect.
    std::vector<std::string> PermittedIPs;
    std::vector<std::string> BlockedIPs;
};
