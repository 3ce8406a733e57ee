#pragma once

#include <any>
#include <memory>
#include <stop_token>
#include <string>

#include "base/Guid.h"
#include "transport/Setting.h"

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
    Setting<std::string> Name;
    std::any Metadata;

    std::string ToString() const;

private:
    friend class FramedTcpServer;
    friend class ServerSideReceiver;

    std::shared_ptr<Connection> connection;
    /// Stops when the server does.
    std::stop_token served;
};
