#pragma once

#include <netinet/in.h>
#include <unistd.h>

#include <stdexcept>

/// Reserves a free port while this object exists. The system does not give the port to other tests or to
/// outgoing connections, but the test's own server can listen on it, stop, and listen again.
class ReservedPort
{
public:
    ReservedPort()
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        auto *genericAddress = reinterpret_cast<sockaddr *>(&address);

        // The socket is bound but never listens, so other sockets with `SO_REUSEADDR` can use the port.
        const int reuse = 1;
        if (bind(socketHandle, genericAddress, size) != 0 ||
            getsockname(socketHandle, genericAddress, &size) != 0 ||
            setsockopt(socketHandle, SOL_SOCKET, SO_REUSEADDR, &reuse, sizeof reuse) != 0) {
            close(socketHandle);
            throw std::runtime_error("No port is free.");
        }
        number = ntohs(address.sin_port);
    }
    ReservedPort(const ReservedPort &) = delete;
    ~ReservedPort() { close(socketHandle); }

    operator int() const { return number; }

private:
    const int socketHandle = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int number = 0;
};
