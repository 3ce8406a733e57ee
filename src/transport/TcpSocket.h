#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <span>

#include <boost/asio/ip/tcp.hpp>

class TlsSession;

/// A TCP socket, optionally encrypted with TLS. Must be used only on the socket thread, which also calls the
/// `done` callbacks. The caller must keep the socket alive until `done` is called.
class TcpSocket
{
public:
    using Socket = boost::asio::ip::tcp::socket;
    /// `error` is `nullptr` on success, and CancelledError if this side closed the socket.
    using Done = std::function<void(std::exception_ptr error)>;

    struct Destination {
        std::vector<boost::asio::ip::tcp::endpoint> Addresses;
        int LocalPort = 0;
        bool NoDelay = false;
    };

    TcpSocket();
    explicit TcpSocket(Socket accepted);
    ~TcpSocket();

    /// Connects to the first address that responds. If an address does not respond quickly, the next one is
    /// tried at the same time.
    void Connect(Destination destination, Done done);
    /// For accepted sockets. Errors are ignored, because a closed connection is noticed by the first read.
    void SetNoDelay(bool noDelay);
    /// Performs the TLS handshake. All later data is encrypted.
    void Secure(const TlsSession &session, Done done);
    /// Reads the bytes that are available. A `count` of 0 without an error means that the remote side has
    /// closed the connection.
    void ReadSome(std::span<char> target, std::function<void(std::exception_ptr error, size_t count)> done);
    void Write(std::string_view bytes, Done done);
    void Close();
    /// Returns for how long no data and no TCP acknowledgement has arrived. Works only for sockets that this
    /// side has connected, because only those use keep-alive probes.
    std::chrono::milliseconds TimeSinceLastPacket();

private:
    class ConnectionAttempts;
    struct TlsStream;

    std::exception_ptr ErrorOf(const boost::system::error_code &error) const;

    Socket socket;
    std::shared_ptr<ConnectionAttempts> attempts;
    std::unique_ptr<TlsStream> tls;
    bool isClosed = false;
};
