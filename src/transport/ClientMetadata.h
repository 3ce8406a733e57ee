#pragma once

#include <any>
#include <string>

#include "base/Guid.h"

/// A server's record of one connected client.
class ClientMetadata
{
public:
    const ::Guid Guid = ::Guid::New();
    /// The client's address and port, joined by a colon.
    const std::string IpPort;
    /// Free for the server's owner.
    std::string Name;
    std::any Metadata;

    explicit ClientMetadata(std::string ipPort) : IpPort(std::move(ipPort)) {}
    std::string ToString() const;
};
