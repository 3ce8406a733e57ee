#pragma once

#include "transport/Setting.h"
#include "transport/TransportEvent.h"

/// Settings that client and server share. Changes apply from the next use of the setting.
struct FramedTcpSettings {
    Setting<bool> DebugMessages = false;
    /// Receives all log messages, on any thread. Must be set before the first connection is made.
    ::Logger Logger;
    /// TLS only. If true, accepts every certificate of the remote side, unless the validation callback in
    /// SslConfiguration rejects it. If false, the system's certificate authorities decide.
    Setting<bool> AcceptInvalidCertificates = false;
    /// TLS only. If true, connections are rejected unless both sides have presented a certificate.
    Setting<bool> MutuallyAuthenticate = false;
    /// If set on a server, clients must send this key before anything else. Clients get the key to send from
    /// their AuthenticationRequested callback.
    Setting<std::string> PresharedKey;
    Setting<bool> NoDelay = false;
    Setting<std::int64_t> MaxHeaderSize = 16384;
    Setting<int> StreamBufferSize{
        65536, [](int size) { Require(size > 0, "Stream buffer size must be greater than zero."); }};
    Setting<int> MaxProxiedStreamSize{
        67108864, [](int size) { Require(size > 0, "MaxProxiedStreamSize must be greater than zero."); }};
};

/// Currently unused: the sockets use fixed keep-alive values.
struct FramedTcpKeepaliveSettings {
    Setting<bool> EnableTcpKeepAlives = false;
    Setting<int> TcpKeepAliveInterval{
        5, [](int value) { Require(value > 0, "TcpKeepAliveInterval must be greater than zero."); }};
    Setting<int> TcpKeepAliveTime{
        5, [](int value) { Require(value > 0, "TcpKeepAliveTime must be greater than zero."); }};
    Setting<int> TcpKeepAliveRetryCount{
        5, [](int value) { Require(value > 0, "TcpKeepAliveRetryCount must be greater than zero."); }};
};
