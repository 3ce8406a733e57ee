#pragma once

#include <netinet/in.h>
#include <unistd.h>

#include <stdexcept>

/// A port on which nobody listens.
inline int FreePort()
{
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto *any = reinterpret_cast<sockaddr *>(&address);

    const int probe = socket(AF_INET, SOCK_STREAM, 0);
    const bool bound = bind(probe, any, size) == 0 && getsockname(probe, any, &size) == 0;
    close(probe);
    if (!bound)
        throw std::runtime_error("No port is free.");
    return ntohs(address.sin_port);
}
