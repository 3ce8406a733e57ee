#pragma once

#include "transport/Setting.h"
#include "transport/TransportEvent.h"

/// The settings that client and server have in common. Changes count from their next use on.
struct FramedTcpSettings {
    Setting<bool> DebugMessages = false;
    /// Hears every log line, on any thread. Set it before the first link is made.
    ::Logger Logger;
    /// With TLS: the callback of the SSL configuration judges the other side, not the system's authorities.
    Setting<bool> AcceptInvalidCertificates = false;
    /// With TLS: a link is refused unless both sides have shown a certificate.
    Setting<bool> MutuallyAuthenticate = false;
    /// When a server has one, every client must present it first. A client asks its callback for it.
    Setting<std::string> PresharedKey;
    Setting<bool> NoDelay = false;
    Setting<std::int64_t> MaxHeaderSize = 16384;
    Setting<int> StreamBufferSize{
        65536, [](int size) { Require(size > 0, "Stream buffer size must be greater than zero."); }};
    Setting<int> MaxProxiedStreamSize{
        67108864, [](int size) { Require(size > 0, "MaxProxiedStreamSize must be greater than zero."); }};
};

/// Kept for the owner; the sockets have values of their own.
struct FramedTcpKeepaliveSettings {
    Setting<bool> EnableTcpKeepAlives = false;
    Setting<int> TcpKeepAliveInterval{
        5, [](int value) { Require(value > 0, "TcpKeepAliveInterval must be greater than zero."); }};
    Setting<int> TcpKeepAliveTime{
        5, [](int value) { Require(value > 0, "TcpKeepAliveTime must be greater than zero."); }};
    Setting<int> TcpKeepAliveRetryCount{
        5, [](int value) { Require(value > 0, "TcpKeepAliveRetryCount must be greater than zero."); }};
};
