/*
 * Connects to a server, optionally over TLS, watches the connection for silence and closes it.
 * Connect registers a new connection, then resolves the host, connects the socket and performs the
 * handshake, all by waiting on futures with one common deadline. Only then does it open the
 * connection, start the receiver and raise ServerConnected. The current connection and its
 * statistics are exchanged under the mutex, and `state` moves from Active through Disposing to
 * Disposed, after which no new connection is made.
 */
#include "transport/FramedTcpClient.h"

#include <thread>

#include <boost/asio/io_context.hpp>

#include "transport/ClientSideReceiver.h"
#include "transport/TlsSession.h"

namespace asio = boost::asio;
using asio::ip::tcp;

namespace
{
std::vector<tcp::endpoint> Resolve(const std::string &host, int port)
{
    asio::io_context context;
    boost::system::error_code error;
    const auto found = tcp::resolver(context).resolve(host, std::to_string(port), error);
    if (error)
        throw IoError(error.message());
    return {found.begin(), found.end()};
}

/// Resolves a host name on a separate thread. DNS lookups cannot be cancelled, so the thread is detached and
/// keeps running after a timeout.
std::future<std::vector<tcp::endpoint>> ResolveAsync(const std::string &host, int port)
{
    // If the host is a numeric address, no lookup is needed: the task runs on this thread and the
    // future is ready on return.
    boost::system::error_code parseError;
    const tcp::endpoint numericAddress(asio::ip::make_address(host, parseError), std::uint16_t(port));
    // Captures copies, because the detached thread may outlive the caller's arguments. The future
    // of a packaged_task does not block in its destructor, unlike that of std::async, so a caller
    // can give up on time.
    std::packaged_task<std::vector<tcp::endpoint>()> task(
        [=] { return parseError ? Resolve(host, port) : std::vector{numericAddress}; });
    auto addresses = task.get_future();
    if (parseError)
        std::thread(std::move(task)).detach();
    else
        task();
    return addresses;
}

/// Starts an asynchronous socket operation and returns a future for its result.
std::future<void> ToFuture(const std::function<void(TcpSocket::Done)> &operation)
{
    // The callback shares ownership of the promise, so the operation may still finish after the
    // caller has stopped waiting and destroyed the future.
    const auto promise = std::make_shared<std::promise<void>>();
    auto future = promise->get_future();
    operation([promise](std::exception_ptr error) {
        error ? promise->set_exception(error) : promise->set_value();
    });
    return future;
}
} // namespace

FramedTcpClient::FramedTcpClient(std::string serverIp, int serverPort)
    : FramedTcpClient(Mode::Tcp, std::move(serverIp), serverPort, {}, {})
{
}

FramedTcpClient::FramedTcpClient(std::string serverIp, int serverPort, const std::string &pfxCertFile,
                                 const std::string &pfxCertPass, TlsVersion tlsVersion)
    : FramedTcpClient(Mode::Ssl, std::move(serverIp), serverPort,
                      pfxCertFile.empty() ? Certificate() : Certificate::FromPkcs12(pfxCertFile, pfxCertPass),
                      tlsVersion)
{
}

FramedTcpClient::FramedTcpClient(std::string serverIp, int serverPort, Certificate certificate,
                                 TlsVersion tlsVersion)
    : FramedTcpClient(Mode::Ssl, std::move(serverIp), serverPort, certificate.Required(), tlsVersion)
{
}

FramedTcpClient::FramedTcpClient(Mode mode, std::string serverIp, int serverPort, Certificate certificate,
                                 TlsVersion tlsVersion)
    : mode(mode), serverIp(std::move(serverIp)), serverPort(serverPort), certificate(std::move(certificate)),
      tlsVersion(tlsVersion)
{
    // Uses the member, because the parameter of the same name has already been moved from.
    Require(!this->serverIp.empty(), "serverIp is missing.");
    if (serverPort < 0 || serverPort > 65535)
        throw std::out_of_range("serverPort");
}

FramedTcpClient::~FramedTcpClient()
{
    Dispose();
}

bool FramedTcpClient::Connected() const
{
    return GetOpenConnection() != nullptr;
}

std::shared_ptr<const FramedTcpStatistics> FramedTcpClient::Statistics() const
{
    const std::lock_guard lock(mutex);
    return statistics;
}

FramedTcpClient::ConnectionPointer FramedTcpClient::GetOpenConnection() const
{
    const std::lock_guard lock(mutex);
    // The returned pointer keeps the connection object alive, but the connection can close at any
    // time after the lock is released.
    return connection && connection->IsOpen() ? connection : nullptr;
}

// Returns `nullptr` once disposal has begun. Checking and storing happen under one lock, so a
// simultaneous second call finds the first one's connection and throws unless that is already
// closed.
FramedTcpClient::ConnectionPointer FramedTcpClient::NewConnection()
{
    const std::lock_guard lock(mutex);
    if (state != State::Active)
        return nullptr;
    if (connection && !connection->IsClosed())
        throw InvalidOperationError("Already connected to the server.");
    if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
        throw InvalidOperationError(
            "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");
    // The connection stores this callback and the client stores the connection, so a strong
    // pointer here would form a cycle that keeps both alive.
    const auto onWriteError = [self = weak_from_this()](const ConnectionPointer &connection,
                                                        std::exception_ptr error) {
        if (const auto client = self.lock())
            client->DisposeAfterError(connection, error, SendMode::Async);
    };
    // Each connection gets new statistics. Callers that still hold the previous object keep the
    // old numbers.
    statistics = std::make_shared<FramedTcpStatistics>();
    return connection = std::make_shared<Connection>(std::make_shared<TcpSocket>(), statistics, onWriteError);
}

void FramedTcpClient::Connect()
{
    // Keeps the client alive until Connect returns, even if a handler releases the last other
    // pointer. The client must therefore be owned by a std::shared_ptr; otherwise this throws
    // std::bad_weak_ptr.
    const auto self = shared_from_this();
    const auto connection = NewConnection();
    if (!connection)
        return;
    Log(Severity::Info, (mode == Mode::Ssl ? "connecting with SSL to " : "connecting to ") + address);
    try {
        // One deadline covers all steps. With a timeout of 5 seconds and a lookup that takes 2,
        // the socket and the TLS handshake share the remaining 3.
        const auto deadline = Deadline::clock::now() + std::chrono::seconds(Settings.ConnectTimeoutSeconds);
        ConnectSocket(connection, deadline);
        if (mode == Mode::Ssl)
            Secure(connection, deadline);
    } catch (const std::exception &error) {
        connection->Close();
        // If Dispose was called in the meantime, the failure is an expected result of it, so it is
        // neither logged nor raised nor thrown.
        if (state != State::Active)
            return;
        Log(Severity::Error, std::string("exception encountered: ") + error.what());
        Raise(Events.ExceptionEncountered, {std::current_exception()});
        throw;
    }
    if (!connection->Open())
        return;
    std::make_shared<ClientSideReceiver>(*this, connection)->StartReading();
    CheckTimeoutLater(connection);
    Raise(Events.ServerConnected, {});
    Log(Severity::Info, "connected to " + address);
}

template<class Result>
Result FramedTcpClient::WaitUntil(std::future<Result> result, Deadline deadline) const
{
    // `get()` rethrows the error of a failed operation. A timeout does not cancel the operation
    // here; Connect closes the connection when it catches the exception.
    if (result.wait_until(deadline) == std::future_status::ready)
        return result.get();
    Log(Severity::Error, "timeout connecting to " + address);
    throw TimeoutError("Timeout connecting to " + address);
}

void FramedTcpClient::ConnectSocket(const ConnectionPointer &connection, Deadline deadline)
{
    const TcpSocket::Destination server{WaitUntil(ResolveAsync(serverIp, serverPort), deadline),
                                        Settings.LocalPort, Settings.NoDelay};
    // Capturing by reference works because ToFuture calls this function before it returns. Only
    // `done` is used later.
    WaitUntil(ToFuture([&](TcpSocket::Done done) { connection->Connect(server, done); }), deadline);
}

void FramedTcpClient::Secure(const ConnectionPointer &connection, Deadline deadline)
{
    const bool acceptsInvalid = Settings.AcceptInvalidCertificates;
    // A copy, so that a certificate chosen by the callback applies to this connection only. The
    // callback is asked only if AcceptInvalidCertificates is set.
    auto own = certificate;
    if (const auto &select = SslConfiguration.ClientCertificateSelectionCallback; acceptsInvalid && select)
        own = select(serverIp, own ? std::vector{own} : std::vector<Certificate>());
    const auto session = TlsSession::ForClient(tlsVersion, own, serverIp, acceptsInvalid);
    WaitUntil(ToFuture([&](TcpSocket::Done done) { connection->Secure(session, done); }), deadline);
    // Runs after the handshake, which delivers the server's certificate, and before Connect opens
    // the connection and starts reading.
    session.ValidateCertificate(SslConfiguration.ServerCertificateValidationCallback);
    if (Settings.MutuallyAuthenticate && !session.IsMutuallyAuthenticated()) {
        Log(Severity::Error, "mutual authentication with " + address + " failed");
        throw AuthenticationError("Mutual authentication failed");
    }
}

void FramedTcpClient::CheckTimeoutLater(const ConnectionPointer &connection)
{
    const std::chrono::milliseconds interval(Settings.IdleServerEvaluationIntervalMs);
    // The timer holds weak pointers, so it keeps neither the client nor the connection alive. It
    // is bound to one connection: after a reconnect, the old chain of checks ends and the new
    // connection has its own.
    Network::RunAfter(interval, [self = weak_from_this(), watched = std::weak_ptr(connection)] {
        const auto client = self.lock();
        const auto connection = watched.lock();
        if (!client || !connection || !connection->IsOpen())
            return;
        // Silence is noticed at the next check only. With an interval of 1000 ms and a timeout of
        // 5000 ms, that can be about 6 seconds after the last activity. A lost connection does not
        // have to wait for the timeout.
        if (!connection->IsSilentFor(std::chrono::milliseconds(client->Settings.IdleServerTimeoutMs)) &&
            !connection->IsLost())
            return client->CheckTimeoutLater(connection);
        client->Log(Severity::Warn, "disconnecting from " + client->address + " due to timeout");
        // Set before EndConnection, so that the reason is in place when the connection closes.
        connection->CloseReason = DisconnectReason::Timeout;
        client->EndConnection(connection, true);
    });
}

void FramedTcpClient::Disconnect(bool sendNotice)
{
    const auto connection = GetOpenConnection();
    if (!connection)
        throw InvalidOperationError("Not connected to the server.");
    EndConnection(connection, sendNotice);
}

void FramedTcpClient::EndConnection(const ConnectionPointer &connection, bool sendNotice)
{
    Log(Severity::Info, "disconnecting from " + address);
    // The notice has to be written before Close(), while the connection can still send.
    if (sendNotice)
        Write(connection, FrameMessageBuilder::ConstructStatus(MessageStatus::Shutdown), {},
              Connection::NoticeTimeout);
    connection->Close();
    Log(Severity::Info, "disconnected from " + address);
}

void FramedTcpClient::Dispose()
{
    ConnectionPointer lastConnection;
    {
        // Changing the state under the lock lets only the first call continue and makes
        // NewConnection refuse from here on. The connection is taken out here but closed after the
        // lock is released, so other methods need not wait for the network.
        const std::lock_guard lock(mutex);
        if (state != State::Active)
            return;
        state = State::Disposing;
        lastConnection.swap(connection);
    }
    Log(Severity::Info, "disposing");
    // Only an open connection gets the shutdown notice. One that is still being established is
    // just closed, and Connect then returns quietly because the state is no longer Active.
    if (lastConnection && lastConnection->IsOpen())
        EndConnection(lastConnection, true);
    else if (lastConnection)
        lastConnection->Close();
    // Comes last, because Log drops everything once the state is Disposed and the messages about
    // disconnecting would be lost.
    state = State::Disposed;
}

void FramedTcpClient::Log(Severity severity, const std::string &text) const
{
    if (state != State::Disposed && Settings.Logger)
        Settings.Logger(severity, "[FramedTcpClient] " + text);
}
