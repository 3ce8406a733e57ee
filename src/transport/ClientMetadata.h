#pragma once

#include <any>
#include <atomic>
#include <chrono>
#include <memory>
#include <stop_token>
#include <string>

#include "base/Guid.h"

class Connection;

/// A server's record of one connected client.
class ClientMetadata
{
public:
    explicit ClientMetadata(std::string ipPort) : IpPort(std::move(ipPort)) {}

    const ::Guid Guid = ::Guid::New();
    /// The client's address and port, joined by a colon.
    const std::string IpPort;
    /// Free for the server's owner.
    std::string Name;
    std::any Metadata;

    std::string ToString() const;

private:
    friend class FramedTcpServer;

    std::shared_ptr<Connection> link;
    /// Stops when the server does.
    std::stop_token served;
    std::atomic<std::chrono::steady_clock::time_point> lastSeen = std::chrono::steady_clock::now();
    /// It has been asked for the key and has not presented it yet.
    std::atomic<bool> owesKey = false;
};
