#pragma once

#include "transport/Setting.h"
#include "transport/TransportEvent.h"

/// How a client connects, and what it puts up with. Changes count from their next use on.
struct FramedTcpClientSettings {
    Setting<bool> DebugMessages = false;
    /// Hears every log line. Set it before connecting.
    ::Logger Logger;
    Setting<bool> AcceptInvalidCertificates = false;
    Setting<bool> MutuallyAuthenticate = false;
    std::string PresharedKey;
    Setting<bool> NoDelay = false;
    Setting<std::int64_t> MaxHeaderSize = 16384;
    Setting<int> StreamBufferSize{
        65536, [](int size) { Require(size > 0, "Stream buffer size must be greater than zero."); }};
    Setting<int> MaxProxiedStreamSize{
        67108864, [](int size) { Require(size > 0, "MaxProxiedStreamSize must be greater than zero."); }};
    Setting<int> ConnectTimeoutSeconds{
        5, [](int seconds) { Require(seconds > 0, "ConnectTimeoutSeconds must be greater than zero."); }};
    /// 0 puts up with any silence.
    Setting<int> IdleServerTimeoutMs{
        0, [](int time) { Require(time >= 0, "IdleServerTimeoutMs must be zero or greater."); }};
    Setting<int> IdleServerEvaluationIntervalMs{
        1000, [](int time) {
            if (time <= 0)
                throw std::out_of_range("IdleServerEvaluationIntervalMs must be one or greater.");
        }};
    /// 0 takes any free port.
    Setting<int> LocalPort{0, [](int port) {
                               Require(port == 0 || (port >= 1024 && port <= 65535),
                                       "Valid values for LocalPort are 0, 1024-65535.");
                           }};
};

/// Kept for the owner; the sockets use the system's own values.
struct FramedTcpKeepaliveSettings {
    Setting<bool> EnableTcpKeepAlives = false;
    Setting<int> TcpKeepAliveInterval{
        5, [](int value) { Require(value > 0, "TcpKeepAliveInterval must be greater than zero."); }};
    Setting<int> TcpKeepAliveTime{
        5, [](int value) { Require(value > 0, "TcpKeepAliveTime must be greater than zero."); }};
    Setting<int> TcpKeepAliveRetryCount{
        5, [](int value) { Require(value > 0, "TcpKeepAliveRetryCount must be greater than zero."); }};
};
