#pragma once

#include <any>
#include <memory>
#include <stop_token>
#include <string>

#include "base/Guid.h"
#include "transport/Setting.h"

class Connection;

/// Describes a client of a FramedTcpServer: its id, its address, and any data of the application.
class ClientMetadata
{
public:
    explicit ClientMetadata(std::string ipPort) : IpPort(std::move(ipPort)) {}

    const ::Guid Guid = ::Guid::New();
    /// The client's IP address and port, such as `192.168.0.5:40112`.
    const std::string IpPort;
    /// A name and any other data that the application wants to store for the client. The server itself does
    /// not use them.
    Setting<std::string> Name;
    std::any Metadata;

    std::string ToString() const;

private:
    friend class FramedTcpServer;
    friend class ServerSideReceiver;

    std::shared_ptr<Connection> connection;
    /// Stop is requested when the server stops listening.
    std::stop_token serverStop;
};
