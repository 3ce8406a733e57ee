#include "transport/TcpSocket.h"

#include <netinet/tcp.h>

#include <boost/asio/io_context.hpp>
#include <boost/asio/ssl/stream.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/write.hpp>

#include "transport/Errors.h"
#include "transport/Network.h"
#include "transport/TlsSession.h"

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

struct TcpSocket::TlsStream : asio::ssl::stream<Socket &> {
    using stream::stream;
};

namespace
{
/// If an address of the server has not responded after this time, the next one is tried in parallel.
constexpr std::chrono::milliseconds NextAttemptDelay(250);
/// The interval of TCP keep-alive probes on a connection without traffic.
constexpr int SecondsBetweenProbes = 2;

TcpSocket::Socket Open(const tcp &protocol, const TcpSocket::Destination &destination)
{
    TcpSocket::Socket socket(Network::Io(), protocol);
    socket.set_option(asio::socket_base::linger(true, 0));
    socket.set_option(tcp::no_delay(destination.NoDelay));
    socket.set_option(asio::socket_base::keep_alive(true));
    for (const int option : {TCP_KEEPIDLE, TCP_KEEPINTVL})
        setsockopt(socket.native_handle(), IPPROTO_TCP, option, &SecondsBetweenProbes, sizeof(int));
    if (destination.LocalPort != 0) {
        // Lets several connection attempts use the same local port.
        socket.set_option(asio::socket_base::reuse_address(true));
        socket.bind({protocol, std::uint16_t(destination.LocalPort)});
    }
    return socket;
}
} // namespace

/// Connects to the first of several addresses that responds. Tries the next address if one is slow, without
/// cancelling the first attempt.
class TcpSocket::ConnectionAttempts : public std::enable_shared_from_this<ConnectionAttempts>
{
public:
    /// Called with the connected socket, or with the last error if all addresses have failed.
    using Done = std::function<void(const error_code &error, Socket socket)>;

    ConnectionAttempts(Destination destination, Done done)
        : destination(std::move(destination)), done(std::move(done))
    {
    }

    void StartNext()
    {
        const auto address = destination.Addresses.front();
        destination.Addresses.erase(destination.Addresses.begin());
        const auto socket = std::make_shared<Socket>(Network::Io());
        sockets.push_back(socket);
        try {
            *socket = Open(address.protocol(), destination);
        } catch (const boost::system::system_error &error) {
            return HandleResult(socket, error.code());
        }
        socket->async_connect(address, [self = shared_from_this(), socket](const error_code &error) {
            self->HandleResult(socket, error);
        });
        nextAttemptTimer.expires_after(NextAttemptDelay);
        nextAttemptTimer.async_wait([self = shared_from_this()](const error_code &stopped) {
            if (!stopped && !self->destination.Addresses.empty())
                self->StartNext();
        });
    }

    /// Cancels all attempts. Pending operations fail shortly afterwards.
    void Close()
    {
        destination.Addresses.clear();
        nextAttemptTimer.cancel();
        error_code ignored;
        for (const auto &socket : sockets)
            socket->close(ignored);
    }

private:
    void HandleResult(const std::shared_ptr<Socket> &socket, const error_code &error)
    {
        std::erase(sockets, socket);
        if (error && !destination.Addresses.empty())
            return StartNext();
        if (!done || (error && !sockets.empty()))
            return;
        Close();
        std::exchange(done, nullptr)(error, std::move(*socket));
    }

    Destination destination;
    Done done;
    std::vector<std::shared_ptr<Socket>> sockets;
    asio::steady_timer nextAttemptTimer{Network::Io()};
};

TcpSocket::TcpSocket() : socket(Network::Io())
{
}

TcpSocket::TcpSocket(Socket accepted) : socket(std::move(accepted))
{
}

TcpSocket::~TcpSocket() = default;

void TcpSocket::Connect(Destination destination, Done done)
{
    if (isClosed || destination.Addresses.empty())
        return done(ErrorOf(asio::error::host_not_found));
    const auto finish = [this, done = std::move(done)](const error_code &error, Socket connected) {
        attempts.reset();
        socket = std::move(connected);
        done(ErrorOf(error));
    };
    const auto started = attempts = std::make_shared<ConnectionAttempts>(std::move(destination), finish);
    started->StartNext();
}

void TcpSocket::SetNoDelay(bool noDelay)
{
    error_code ignored;
    socket.set_option(tcp::no_delay(noDelay), ignored);
}

void TcpSocket::Secure(const TlsSession &session, Done done)
{
    SSL_up_ref(session.Native()); // TlsStream releases one reference when it is destroyed
    tls = std::make_unique<TlsStream>(socket, session.Native());
    const auto side = session.IsServer() ? TlsStream::server : TlsStream::client;
    tls->async_handshake(side, [this, done = std::move(done)](const error_code &error) {
        const bool isTlsError = error.category() == asio::error::get_ssl_category();
        done(isTlsError ? std::make_exception_ptr(AuthenticationError(error.message())) : ErrorOf(error));
    });
}

void TcpSocket::ReadSome(std::span<char> target, std::function<void(std::exception_ptr, size_t)> done)
{
    auto finish = [this, done = std::move(done)](const error_code &error, size_t count) {
        // A missing TLS shutdown message is not an error, because each frame contains its own length.
        const bool isEnd = error == asio::error::eof || error == asio::ssl::error::stream_truncated;
        done(isEnd ? nullptr : ErrorOf(error), count);
    };
    const auto buffer = asio::buffer(target.data(), target.size());
    if (tls)
        tls->async_read_some(buffer, std::move(finish));
    else
        socket.async_read_some(buffer, std::move(finish));
}

void TcpSocket::Write(std::string_view bytes, Done done)
{
    auto finish = [this, done = std::move(done)](const error_code &error, size_t) { done(ErrorOf(error)); };
    // Writes everything in one system call. By default, Asio writes at most 64 KB at a time.
    const auto allAtOnce = [size = bytes.size()](const error_code &error, size_t) {
        return error ? 0 : size;
    };
    if (tls)
        asio::async_write(*tls, asio::buffer(bytes), std::move(finish));
    else
        asio::async_write(socket, asio::buffer(bytes), allAtOnce, std::move(finish));
}

void TcpSocket::Close()
{
    isClosed = true;
    if (attempts)
        attempts->Close();
    error_code ignored;
    socket.close(ignored);
}

std::chrono::milliseconds TcpSocket::TimeSinceLastPacket()
{
    tcp_info info{};
    socklen_t size = sizeof info;
    if (getsockopt(socket.native_handle(), IPPROTO_TCP, TCP_INFO, &info, &size) != 0)
        return {}; // the socket is closed
    return std::chrono::milliseconds(std::min(info.tcpi_last_ack_recv, info.tcpi_last_data_recv));
}

std::exception_ptr TcpSocket::ErrorOf(const error_code &error) const
{
    if (!error)
        return nullptr;
    return isClosed ? std::make_exception_ptr(CancelledError())
                    : std::make_exception_ptr(IoError(error.message()));
}
