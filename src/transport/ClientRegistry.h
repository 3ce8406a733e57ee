#pragma once

#include <mutex>
#include <variant>
#include <vector>

#include "transport/ClientMetadata.h"
#include "transport/EventArgs.h"

/// Identifies a connected client, either by its Guid or by its address and port (`192.168.0.5:40112`).
class ClientKey
{
public:
    ClientKey(const Guid &guid) : key(guid) {}
    ClientKey(std::string ipPort);
    ClientKey(const char *ipPort) : ClientKey(std::string(ipPort)) {}

    std::string ToString() const;

private:
    friend class ClientRegistry;

    std::variant<Guid, std::string> key;
};

/// The connected clients of a server. Thread-safe.
class ClientRegistry
{
public:
    void Add(const ClientPointer &client);
    void Remove(const ClientPointer &client);
    /// Returns `nullptr` if the client is not connected.
    ClientPointer Find(const ClientKey &client) const;
    std::vector<ClientPointer> List() const;

private:
    mutable std::mutex mutex;
    std::map<Guid, ClientPointer> clients;
};
