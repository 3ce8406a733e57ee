#include "transport/ClientRegistry.h"

ClientKey::ClientKey(std::string ipPort) : key(std::move(ipPort))
{
    Require(!std::get<std::string>(key).empty(), "ipPort is missing.");
}

std::string ClientKey::ToString() const
{
    const auto *guid = std::get_if<Guid>(&key);
    return guid ? guid->ToText() : std::get<std::string>(key);
}

void ClientRegistry::Add(const ClientPointer &client)
{
    const std::lock_guard lock(mutex);
    clients.emplace(client->Guid, client);
}

void ClientRegistry::Remove(const ClientPointer &client)
{
    const std::lock_guard lock(mutex);
    clients.erase(client->Guid);
}

ClientPointer ClientRegistry::Find(const ClientKey &client) const
{
    const auto hasAddress = [&](const auto &entry) {
        return entry.second->IpPort == std::get<std::string>(client.key);
    };
    const std::lock_guard lock(mutex);
    const auto *guid = std::get_if<Guid>(&client.key);
    const auto found = guid ? clients.find(*guid) : std::ranges::find_if(clients, hasAddress);
    return found == clients.end() ? nullptr : found->second;
}

std::vector<ClientPointer> ClientRegistry::List() const
{
    const std::lock_guard lock(mutex);
    std::vector<ClientPointer> list;
    for (const auto &[guid, client] : clients)
        list.push_back(client);
    return list;
}
