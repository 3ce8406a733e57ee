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

/// A look-up cannot be called off. So it has a thread of its own, which is left behind when it takes too
/// long.
std::future<std::vector<tcp::endpoint>> LookUp(const std::string &host, int port)
{
    boost::system::error_code isName;
    const tcp::endpoint literal(asio::ip::make_address(host, isName), std::uint16_t(port));
    std::packaged_task<std::vector<tcp::endpoint>()> task(
        [=] { return isName ? Resolve(host, port) : std::vector{literal}; });
    auto addresses = task.get_future();
    if (isName)
        std::thread(std::move(task)).detach();
    else
        task();
    return addresses;
}

/// What comes of a step on the line, to be waited for.
std::future<void> OutcomeOf(const std::function<void(Line::Done)> &step)
{
    const auto outcome = std::make_shared<std::promise<void>>();
    auto future = outcome->get_future();
    step([outcome](std::exception_ptr error) {
        error ? outcome->set_exception(error) : outcome->set_value();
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
    return OpenLink() != nullptr;
}

std::shared_ptr<const FramedTcpStatistics> FramedTcpClient::Statistics() const
{
    const std::lock_guard lock(mutex);
    return statistics;
}

FramedTcpClient::Link FramedTcpClient::OpenLink() const
{
    const std::lock_guard lock(mutex);
    return link && link->IsOpen() ? link : nullptr;
}

FramedTcpClient::Link FramedTcpClient::NewLink()
{
    const std::lock_guard lock(mutex);
    if (life != Life::InUse)
        return nullptr;
    if (link && !link->IsClosed())
        throw InvalidOperationError("Already connected to the server.");
    if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
        throw InvalidOperationError(
            "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");
    const auto writeFailed = [self = weak_from_this()](const Link &link, std::exception_ptr error) {
        if (const auto client = self.lock())
            client->GiveUp(link, error, Sending::Async);
    };
    statistics = std::make_shared<FramedTcpStatistics>();
    return link = std::make_shared<Connection>(std::make_shared<Line>(), statistics, writeFailed);
}

void FramedTcpClient::Connect()
{
    const auto self = shared_from_this();
    const auto link = NewLink();
    if (!link)
        return;
    Log(Severity::Info, (mode == Mode::Ssl ? "connecting with SSL to " : "connecting to ") + address);
    try {
        const auto deadline = Deadline::clock::now() + std::chrono::seconds(Settings.ConnectTimeoutSeconds);
        Reach(link, deadline);
        if (mode == Mode::Ssl)
            Secure(link, deadline);
    } catch (const std::exception &error) {
        link->Close();
        if (life != Life::InUse)
            return;
        Log(Severity::Error, std::string("exception encountered: ") + error.what());
        Raise(Events.ExceptionEncountered, {std::current_exception()});
        throw;
    }
    if (!link->Open())
        return;
    std::make_shared<ClientSideReceiver>(*this, link)->WaitForFrames();
    WatchSilence(link);
    Raise(Events.ServerConnected, {});
    Log(Severity::Info, "connected to " + address);
}

template<class Result>
Result FramedTcpClient::InTime(std::future<Result> result, Deadline deadline) const
{
    if (result.wait_until(deadline) == std::future_status::ready)
        return result.get();
    Log(Severity::Error, "timeout connecting to " + address);
    throw TimeoutError("Timeout connecting to " + address);
}

void FramedTcpClient::Reach(const Link &link, Deadline deadline)
{
    const Line::Destination server{InTime(LookUp(serverIp, serverPort), deadline), Settings.LocalPort,
                                   Settings.NoDelay};
    InTime(OutcomeOf([&](Line::Done done) { link->Connect(server, done); }), deadline);
}

void FramedTcpClient::Secure(const Link &link, Deadline deadline)
{
    const bool acceptsInvalid = Settings.AcceptInvalidCertificates;
    auto own = certificate;
    if (const auto &select = SslConfiguration.ClientCertificateSelectionCallback; acceptsInvalid && select)
        own = select(serverIp, own ? std::vector{own} : std::vector<Certificate>());
    const auto session = TlsSession::ForClient(tlsVersion, own, serverIp, acceptsInvalid);
    InTime(OutcomeOf([&](Line::Done done) { link->Secure(session, done); }), deadline);
    session.Judge(SslConfiguration.ServerCertificateValidationCallback);
    if (Settings.MutuallyAuthenticate && !session.IsMutuallyAuthenticated()) {
        Log(Severity::Error, "mutual authentication with " + address + " failed");
        throw AuthenticationError("Mutual authentication failed");
    }
}

void FramedTcpClient::WatchSilence(const Link &link)
{
    const std::chrono::milliseconds interval(Settings.IdleServerEvaluationIntervalMs);
    Network::RunAfter(interval, [self = weak_from_this(), watched = std::weak_ptr(link)] {
        const auto client = self.lock();
        const auto link = watched.lock();
        if (!client || !link || !link->IsOpen())
            return;
        if (!link->IsSilentFor(std::chrono::milliseconds(client->Settings.IdleServerTimeoutMs)) &&
            !link->IsDead())
            return client->WatchSilence(link);
        client->Log(Severity::Warn, "disconnecting from " + client->address + " due to timeout");
        link->EndedFor = DisconnectReason::Timeout;
        client->End(link, true);
    });
}

void FramedTcpClient::Disconnect(bool sendNotice)
{
    const auto link = OpenLink();
    if (!link)
        throw InvalidOperationError("Not connected to the server.");
    End(link, sendNotice);
}

void FramedTcpClient::End(const Link &link, bool sendNotice)
{
    Log(Severity::Info, "disconnecting from " + address);
    if (sendNotice)
        Write(link, FrameMessageBuilder::ConstructNotice(MessageStatus::Shutdown), {},
              Connection::NoticeLimit);
    link->Close();
    Log(Severity::Info, "disconnected from " + address);
}

void FramedTcpClient::Dispose()
{
    Link last;
    {
        const std::lock_guard lock(mutex);
        if (life != Life::InUse)
            return;
        life = Life::Disposing;
        last.swap(link);
    }
    Log(Severity::Info, "disposing");
    if (last && last->IsOpen())
        End(last, true);
    else if (last)
        last->Close();
    life = Life::Disposed;
}

void FramedTcpClient::Log(Severity severity, const std::string &text) const
{
    if (life != Life::Disposed && Settings.Logger)
        Settings.Logger(severity, "[FramedTcpClient] " + text);
}
