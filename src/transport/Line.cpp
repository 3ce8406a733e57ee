#include "transport/Line.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ssl/stream.hpp>
#include <boost/asio/write.hpp>

#include "transport/Errors.h"
#include "transport/Network.h"
#include "transport/TlsSession.h"

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

struct Line::TlsStream : asio::ssl::stream<Socket &> {
    using stream::stream;
};

Line::Line() : socket(Network::Io())
{
}

Line::Line(Socket accepted) : socket(std::move(accepted))
{
}

Line::~Line() = default;

void Line::Connect(Destination destination, Done done)
{
    if (isClosed || destination.Addresses.empty())
        return done(ErrorOf(asio::error::host_not_found));
    const auto address = destination.Addresses.front();
    destination.Addresses.erase(destination.Addresses.begin());
    const auto next = [this, destination, done](const error_code &error) {
        if (error && !destination.Addresses.empty())
            Connect(destination, done);
        else
            done(ErrorOf(error));
    };
    try {
        Open(address.protocol(), destination);
    } catch (const boost::system::system_error &error) {
        return next(error.code());
    }
    socket.async_connect(address, next);
}

void Line::Open(const tcp &protocol, const Destination &destination)
{
    socket = Socket(Network::Io(), protocol);
    socket.set_option(asio::socket_base::linger(true, 0));
    socket.set_option(tcp::no_delay(destination.NoDelay));
    if (destination.LocalPort != 0)
        socket.bind({protocol, std::uint16_t(destination.LocalPort)});
}

void Line::SetNoDelay(bool noDelay)
{
    error_code ignored;
    socket.set_option(tcp::no_delay(noDelay), ignored);
}

void Line::Secure(const TlsSession &session, Done done)
{
    SSL_up_ref(session.Native()); // the stream frees its share
    tls = std::make_unique<TlsStream>(socket, session.Native());
    const auto side = session.IsServer() ? TlsStream::server : TlsStream::client;
    tls->async_handshake(side, [this, done = std::move(done)](const error_code &error) {
        const bool isRefusal = error.category() == asio::error::get_ssl_category();
        done(isRefusal ? std::make_exception_ptr(AuthenticationError(error.message())) : ErrorOf(error));
    });
}

void Line::ReadSome(std::span<char> room, std::function<void(std::exception_ptr, size_t)> done)
{
    auto finish = [this, done = std::move(done)](const error_code &error, size_t count) {
        // A frame tells its own length, so nobody needs the goodbye of TLS.
        const bool isEnd = error == asio::error::eof || error == asio::ssl::error::stream_truncated;
        done(isEnd ? nullptr : ErrorOf(error), count);
    };
    const auto buffer = asio::buffer(room.data(), room.size());
    if (tls)
        tls->async_read_some(buffer, std::move(finish));
    else
        socket.async_read_some(buffer, std::move(finish));
}

void Line::Write(std::string_view bytes, Done done)
{
    auto finish = [this, done = std::move(done)](const error_code &error, size_t) { done(ErrorOf(error)); };
    // Left to itself, Asio would hand the bytes to the system 64 KB at a time.
    const auto allAtOnce = [size = bytes.size()](const error_code &error, size_t) {
        return error ? 0 : size;
    };
    if (tls)
        asio::async_write(*tls, asio::buffer(bytes), std::move(finish));
    else
        asio::async_write(socket, asio::buffer(bytes), allAtOnce, std::move(finish));
}

void Line::Close()
{
    isClosed = true;
    error_code ignored;
    socket.close(ignored);
}

std::exception_ptr Line::ErrorOf(const error_code &error) const
{
    if (!error)
        return nullptr;
    return isClosed ? std::make_exception_ptr(CancelledError())
                    : std::make_exception_ptr(IoError(error.message()));
}
