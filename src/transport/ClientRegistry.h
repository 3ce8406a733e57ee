#pragma once

#include <mutex>
#include <variant>
#include <vector>

#include "transport/ClientMetadata.h"
#include "transport/EventArgs.h"

/// Which client is meant: its Guid, or its address and port joined by a colon.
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

/// The clients of a server, for any thread.
class ClientRegistry
{
public:
    void Add(const ClientPointer &client);
    void Remove(const ClientPointer &client);
    /// Null when there is no such client.
    ClientPointer Find(const ClientKey &client) const;
    std::vector<ClientPointer> List() const;

private:
    mutable std::mutex mutex;
    std::map<Guid, ClientPointer> clients;
};
