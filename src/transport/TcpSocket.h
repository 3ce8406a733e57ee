#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <span>

#include <boost/asio/ip/tcp.hpp>

class TlsSession;

/// A socket, with TLS on it when that is wanted. Only the thread that owns the sockets uses it, and hears
/// there what has come of each step. Whoever waits for one keeps the line alive.
class TcpSocket
{
public:
    using Socket = boost::asio::ip::tcp::socket;
    /// The error is null when all went well, and CancelledError when the line was closed on this side.
    using Done = std::function<void(std::exception_ptr error)>;

    struct Destination {
        std::vector<boost::asio::ip::tcp::endpoint> Addresses;
        int LocalPort = 0;
        bool NoDelay = false;
    };

    TcpSocket();
    explicit TcpSocket(Socket accepted);
    ~TcpSocket();

    /// To the first of the addresses that answers. One that stays silent holds the next up for a moment only.
    void Connect(Destination destination, Done done);
    /// For a line that was accepted. One that is already gone is noticed by the first read.
    void SetNoDelay(bool noDelay);
    /// Shakes hands. From then on everything is encrypted.
    void Secure(const TlsSession &session, Done done);
    /// No bytes and no error: the other side has closed the line.
    void ReadSome(std::span<char> room, std::function<void(std::exception_ptr error, size_t count)> done);
    void Write(std::string_view bytes, Done done);
    void Close();
    /// For a line that this side has opened: how long nothing has come over it, although the system asks the
    /// other one again and again.
    std::chrono::milliseconds Silence();

private:
    class Attempts;
    struct TlsStream;

    std::exception_ptr ErrorOf(const boost::system::error_code &error) const;

    Socket socket;
    std::shared_ptr<Attempts> attempts;
    std::unique_ptr<TlsStream> tls;
    bool isClosed = false;
};
