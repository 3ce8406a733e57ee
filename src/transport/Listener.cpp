#include "transport/Listener.h"

#include <boost/asio/io_context.hpp>

#include "transport/Errors.h"
#include "transport/Network.h"

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

namespace
{
constexpr std::chrono::milliseconds PauseInterval(100);

/// Returns true if the error affects only the connection that was being accepted, not the listener.
bool AffectsOneConnection(const error_code &error)
{
    return error == asio::error::connection_aborted || error == asio::error::connection_reset ||
           error == asio::error::timed_out || error == asio::error::host_unreachable ||
           error == asio::error::network_unreachable || error == asio::error::network_down ||
           error == boost::system::errc::protocol_error;
}

/// Returns true if the system has run out of memory or file descriptors. Accepting works again when some are
/// freed.
bool IsResourceShortage(const error_code &error)
{
    return error == asio::error::no_descriptors || error == asio::error::no_buffer_space ||
           error == asio::error::no_memory || error == boost::system::errc::too_many_files_open_in_system;
}
} // namespace

std::string Listener::ParseAddress(const std::string &text)
{
    if (text.empty())
        return "0.0.0.0";
    if (text == "localhost" || text == "::1")
        return "127.0.0.1";
    error_code error;
    asio::ip::make_address(text, error);
    if (error)
        throw std::invalid_argument(text + " is no IP address.");
    return text;
}

Listener::Listener(const std::string &address, int port, Callbacks callbacks)
    : endpoint(asio::ip::make_address(address), std::uint16_t(port)), callbacks(std::move(callbacks)),
      acceptor(Network::Io())
{
}

void Listener::Start()
{
    Open();
    AcceptNext();
}

void Listener::Pause()
{
    isPaused = true;
    Close();
}

bool Listener::Stop()
{
    const bool wasRunning = stop.request_stop();
    Close();
    return wasRunning;
}

void Listener::Open()
{
    Network::CallOnSockets([this] {
        // Checks `IsStopped` on the socket thread, where `Stop` also closes the port. So the port cannot stay
        // open after a concurrent call of `Stop`.
        if (IsStopped())
            return;
        try {
            // The last argument enables SO_REUSEADDR. Otherwise the port could not be reopened while clients
            // are connected.
            acceptor = tcp::acceptor(Network::Io(), endpoint, true);
        } catch (const boost::system::system_error &error) {
            throw IoError("Cannot listen on port " + std::to_string(endpoint.port()) + ": " +
                          error.code().message());
        }
    });
}

void Listener::Close()
{
    Network::CallOnSockets([this] {
        error_code ignored;
        acceptor.close(ignored);
    });
}

void Listener::AcceptNext()
{
    Network::RunOnSockets([self = shared_from_this()] {
        self->acceptor.async_accept(self->peer, [self](const error_code &error, tcp::socket socket) {
            const auto client = std::make_shared<TcpSocket>(std::move(socket));
            Network::RunOnHandlers([self, error, client] { self->Accepted(error, client); });
        });
    });
}

void Listener::Accepted(const error_code &error, std::shared_ptr<TcpSocket> client)
{
    if (IsStopped())
        return;
    if (const bool wasOutOfResources = std::exchange(isOutOfResources, IsResourceShortage(error));
        isOutOfResources) {
        if (!wasOutOfResources)
            callbacks.Failed(std::make_exception_ptr(IoError(error.message())));
        return Network::RunAfter(PauseInterval, [self = shared_from_this()] { self->AcceptNext(); });
    }
    if (error && !AffectsOneConnection(error))
        return callbacks.Failed(std::make_exception_ptr(IoError(error.message())));
    if (!error)
        callbacks.Accepted(*this, std::move(client), peer.address().to_string(), peer.port());
    if (isPaused)
        ResumeWhenPossible();
    else
        AcceptNext();
}

void Listener::ResumeWhenPossible()
{
    if (IsStopped())
        return;
    if (!callbacks.CanResume())
        return Network::RunAfter(PauseInterval, [self = shared_from_this()] { self->ResumeWhenPossible(); });
    try {
        Open();
    } catch (const IoError &) {
        return callbacks.Failed(std::current_exception());
    }
    isPaused = false;
    AcceptNext();
}
