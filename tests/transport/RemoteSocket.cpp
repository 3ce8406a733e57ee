#include "tests/transport/RemoteSocket.h"

#include <filesystem>
#include <utility>

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <unistd.h>

#include "tests/transport/Inbox.h"

namespace
{
constexpr int TimeoutMs = std::chrono::milliseconds(Timeout).count();

sockaddr_in Loopback(int port)
{
    return {AF_INET, htons(std::uint16_t(port)), {htonl(INADDR_LOOPBACK)}, {}};
}

void Check(bool succeeded, const char *what)
{
    if (!succeeded)
        throw std::system_error(errno, std::generic_category(), what);
}

void SwitchOn(int socket, int level, int option)
{
    const int on = 1;
    setsockopt(socket, level, option, &on, sizeof on);
}

size_t NumberAt(const std::string &bytes, size_t offset)
{
    size_t number = 0;
    for (size_t i = 0; i < 4; ++i)
        number |= size_t(std::uint8_t(bytes.at(offset + i))) << 8 * i;
    return number;
}
} // namespace

std::string Hex(std::string_view digits)
{
    std::string bytes;
    for (size_t i = 0; (i = digits.find_first_not_of(' ', i)) != digits.npos; i += 2)
        bytes += char(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    return bytes;
}

std::string LittleEndian(std::int64_t number, int size)
{
    std::string bytes;
    for (int i = 0; i < size; ++i)
        bytes += char(number >> 8 * i);
    return bytes;
}

std::string Frame::Bytes() const
{
    const auto header = LittleEndian((PresharedKey ? 1 : 0) | (Expiration ? 4 : 0), 1) +
                        LittleEndian(Length.value_or(std::int64_t(Payload.size())), 8) +
                        PresharedKey.value_or("") + LittleEndian(Status, 4) + LittleEndian(Request, 1) +
                        LittleEndian(Response, 1) + LittleEndian(Timestamp, 8) +
                        (Expiration ? LittleEndian(*Expiration, 8) : "") + Conversation;
    return LittleEndian(std::int64_t(header.size()), 4) + header + Payload;
}

RemoteSocket RemoteSocket::ConnectTo(int port, const std::function<void()> &beforeConnect)
{
    RemoteSocket remote(::socket(AF_INET, SOCK_STREAM, 0));
    if (beforeConnect)
        beforeConnect();
    const auto address = Loopback(port);
    Check(connect(remote.socket, reinterpret_cast<const sockaddr *>(&address), sizeof address) == 0,
          "connect");
    SwitchOn(remote.socket, IPPROTO_TCP, TCP_NODELAY);
    return remote;
}

RemoteSocket RemoteSocket::ListeningOn(int port, int backlog)
{
    RemoteSocket remote(::socket(AF_INET, SOCK_STREAM, 0));
    const auto address = Loopback(port);
    SwitchOn(remote.socket, SOL_SOCKET, SO_REUSEADDR);
    SwitchOn(remote.socket, IPPROTO_TCP, TCP_NODELAY);
    Check(bind(remote.socket, reinterpret_cast<const sockaddr *>(&address), sizeof address) == 0, "bind");
    Check(listen(remote.socket, backlog) == 0, "listen");
    return remote;
}

RemoteSocket::RemoteSocket(RemoteSocket &&other) : socket(std::exchange(other.socket, -1))
{
}

RemoteSocket::~RemoteSocket()
{
    Close();
}

RemoteSocket RemoteSocket::Accept() const
{
    Check(IsReadableWithin(TimeoutMs), "no client has connected");
    return RemoteSocket(accept(socket, nullptr, nullptr));
}

int RemoteSocket::PeerPort() const
{
    sockaddr_in address{};
    socklen_t size = sizeof address;
    Check(getpeername(socket, reinterpret_cast<sockaddr *>(&address), &size) == 0, "getpeername");
    return ntohs(address.sin_port);
}

void RemoteSocket::Write(std::string_view bytes) const
{
    Check(send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL) == ssize_t(bytes.size()), "send");
}

std::string RemoteSocket::Read(size_t count) const
{
    std::string bytes(count, '\0');
    size_t filled = 0;
    while (filled < count && IsReadableWithin(TimeoutMs)) {
        const auto read = recv(socket, bytes.data() + filled, count - filled, 0);
        if (read <= 0)
            break;
        filled += size_t(read);
    }
    return bytes.substr(0, filled);
}

ReceivedFrame RemoteSocket::ReadHeader() const
{
    return {Read(NumberAt(Read(4), 0)), {}};
}

ReceivedFrame RemoteSocket::Read() const
{
    auto frame = ReadHeader();
    frame.Payload = Read(NumberAt(frame.Header, 1));
    return frame;
}

bool RemoteSocket::WaitForEnd() const
{
    char bytes[4096];
    while (IsReadableWithin(TimeoutMs))
        if (recv(socket, bytes, sizeof bytes, 0) <= 0)
            return true;
    return false;
}

bool RemoteSocket::StaysSilent() const
{
    return !IsReadableWithin(QuietPeriod.count());
}

void RemoteSocket::BlockIncomingPackets() const
{
    constexpr int maxTimeToLive = 255;
    DropPacketsBelow(maxTimeToLive);
}

void RemoteSocket::AcceptIncomingPackets() const
{
    DropPacketsBelow(0);
}

void RemoteSocket::StopWriting() const
{
    shutdown(socket, SHUT_WR);
}

void RemoteSocket::Close()
{
    if (socket >= 0)
        close(std::exchange(socket, -1));
}

void RemoteSocket::Reset()
{
    const linger none{1, 0};
    setsockopt(socket, SOL_SOCKET, SO_LINGER, &none, sizeof none);
    Close();
}

/// Drops incoming packets whose time to live (TTL) is lower than the given one. Packets normally have a TTL
/// of 64. Unlike a packet filter, this works without administrator rights.
void RemoteSocket::DropPacketsBelow(int timeToLive) const
{
    Check(setsockopt(socket, IPPROTO_IP, IP_MINTTL, &timeToLive, sizeof timeToLive) == 0, "setsockopt");
}

bool RemoteSocket::IsReadableWithin(int milliseconds) const
{
    pollfd wanted{socket, POLLIN, 0};
    return poll(&wanted, 1, milliseconds) > 0;
}

int OpenFileCount()
{
    int count = 0;
    std::error_code closedMeanwhile;
    for (const auto &file : std::filesystem::directory_iterator("/proc/self/fd"))
        count += !std::filesystem::is_fifo(file, closedMeanwhile);
    return count;
}
