#include "transport/FramedTcpServer.h"

#include "transport/Listener.h"
#include "transport/ServerSideReceiver.h"
#include "transport/TlsSession.h"

FramedTcpServer::FramedTcpServer(const std::string &listenerIp, int listenerPort)
    : FramedTcpServer(Mode::Tcp, listenerIp, listenerPort, {}, {})
{
}

FramedTcpServer::FramedTcpServer(const std::string &listenerIp, int listenerPort,
                                 const std::string &pfxCertFile, const std::string &pfxCertPass,
                                 TlsVersion tlsVersion)
    : FramedTcpServer(listenerIp, listenerPort, Certificate::FromPkcs12(pfxCertFile, pfxCertPass), tlsVersion)
{
}

FramedTcpServer::FramedTcpServer(const std::string &listenerIp, int listenerPort, Certificate certificate,
                                 TlsVersion tlsVersion)
    : FramedTcpServer(Mode::Ssl, listenerIp, listenerPort, certificate.Required(), tlsVersion)
{
}

FramedTcpServer::FramedTcpServer(Mode mode, const std::string &listenerIp, int listenerPort,
                                 Certificate certificate, TlsVersion tlsVersion)
    : mode(mode), listenerIp(Listener::AddressOf(listenerIp)), listenerPort(listenerPort),
      certificate(std::move(certificate)), tlsVersion(tlsVersion)
{
    if (listenerPort <= 0 || listenerPort > 65535)
        throw std::out_of_range("listenerPort");
}

FramedTcpServer::~FramedTcpServer()
{
    Dispose();
}

std::shared_ptr<const FramedTcpStatistics> FramedTcpServer::Statistics() const
{
    return statistics.Get();
}

int FramedTcpServer::Connections() const
{
    return connections;
}

bool FramedTcpServer::IsListening() const
{
    const auto current = CurrentListener();
    return current && current->IsListening();
}

std::shared_ptr<Listener> FramedTcpServer::CurrentListener() const
{
    const std::lock_guard lock(mutex);
    return listener;
}

void FramedTcpServer::Start()
{
    const auto self = shared_from_this();
    const auto next = NewListener();
    Log(Severity::Info, (mode == Mode::Ssl ? "starting with SSL on " : "starting on ") + listenerIp + ':' +
                            std::to_string(listenerPort));
    try {
        next->Start();
    } catch (const IoError &) {
        next->Stop();
        throw;
    }
    WatchSilence(next->Token());
    Raise(Events.ServerStarted, {});
}

std::shared_ptr<Listener> FramedTcpServer::NewListener()
{
    const std::lock_guard lock(mutex);
    if (listener && !listener->IsStopped())
        throw InvalidOperationError("FramedTcpServer is already running.");
    if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
        throw InvalidOperationError(
            "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");

    const auto self = weak_from_this();
    Listener::Owner owner;
    owner.Accepted = [self](Listener &listener, auto line, const std::string &address, int port) {
        if (const auto server = self.lock(); server && server->IsWelcome(address))
            server->Admit(listener, line, address + ':' + std::to_string(port));
    };
    owner.Failed = [self](std::exception_ptr error) {
        if (const auto server = self.lock())
            server->Report("listener exception: ", error);
    };
    owner.HasRoom = [self] {
        const auto server = self.lock();
        return server && server->connections < server->Settings.MaxConnections;
    };
    statistics = std::make_shared<FramedTcpStatistics>();
    return listener = std::make_shared<Listener>(listenerIp, listenerPort, owner);
}

void FramedTcpServer::Stop()
{
    const auto current = CurrentListener();
    if (!current || !current->IsListening())
        throw InvalidOperationError("FramedTcpServer is not running.");
    Stop(*current);
}

void FramedTcpServer::Stop(Listener &listener)
{
    if (!listener.Stop())
        return;
    Log(Severity::Info, "stopped");
    Raise(Events.ServerStopped, {});
}

void FramedTcpServer::Dispose()
{
    if (isDisposed)
        return;
    const auto alive = weak_from_this().lock(); // a handler may release the server
    Log(Severity::Info, "disposing");
    if (const auto current = CurrentListener())
        Stop(*current);
    DisconnectClients(MessageStatus::Shutdown);
    isDisposed = true;
}

void FramedTcpServer::WatchSilence(std::stop_token served)
{
    Network::RunAfter(std::chrono::seconds(5), [self = weak_from_this(), served] {
        const auto server = self.lock();
        if (!server || served.stop_requested())
            return;
        for (const auto &client : server->ListClients()) {
            if (!client->connection->IsSilentFor(
                    std::chrono::seconds(server->Settings.IdleClientTimeoutSeconds)))
                continue;
            server->Log(Severity::Debug,
                        "disconnecting client " + client->Guid.ToText() + " due to idle timeout");
            client->connection->EndedFor = DisconnectReason::Timeout;
            server->End(client, MessageStatus::Timeout, true);
        }
        server->WatchSilence(served);
    });
}

bool FramedTcpServer::IsWelcome(const std::string &address) const
{
    const auto isIn = [&](const std::vector<std::string> &list) {
        return std::ranges::count(list, address) > 0;
    };
    const auto permitted = Settings.PermittedIPs.Get();
    const bool isPermitted = permitted.empty() || isIn(permitted);
    if (isPermitted && !isIn(Settings.BlockedIPs))
        return true;
    Log(Severity::Info,
        "rejecting connection from " + address + (isPermitted ? " (blocked)" : " (not permitted)"));
    return false;
}

void FramedTcpServer::Admit(Listener &listener, std::shared_ptr<TcpSocket> line, const std::string &ipPort)
{
    Network::RunOnSockets([line, noDelay = Settings.NoDelay.Get()] { line->SetNoDelay(noDelay); });
    const auto client = std::make_shared<ClientMetadata>(ipPort);
    const auto writeFailed = [self = weak_from_this(), peer = std::weak_ptr(client)](auto &, auto error) {
        const auto server = self.lock();
        const auto client = peer.lock();
        if (server && client)
            server->WriteFailed(client, error);
    };
    client->connection = std::make_shared<Connection>(line, statistics.Get(), writeFailed);
    client->served = listener.Token();
    clients.Add(client);
    const int count = ++connections;
    if (listener.IsStopped())
        return Release(client); // Dispose may already have disconnected all clients
    if (const int limit = Settings.MaxConnections; count >= limit) {
        Log(Severity::Info, "maximum connections " + std::to_string(limit) + " met (currently " +
                                std::to_string(count) + " connections), pausing");
        listener.Pause();
    }
    Log(Severity::Debug, "accepted connection from " + client->ToString());
    Network::Run([self = shared_from_this(), client] {
        self->mode == Mode::Ssl ? self->StartTls(client) : self->FinalizeConnection(client);
    });
}

void FramedTcpServer::StartTls(const ClientPointer &client)
{
    try {
        const auto session =
            TlsSession::ForServer(tlsVersion, certificate, SslConfiguration.ClientCertificateRequired,
                                  Settings.AcceptInvalidCertificates);
        client->connection->Secure(
            session, [self = weak_from_this(), client, session](std::exception_ptr error) {
                Network::Run([=] {
                    if (const auto server = self.lock())
                        error ? server->TlsFailed(client, error) : server->FinishTls(client, session);
                });
            });
    } catch (const std::exception &) {
        TlsFailed(client, std::current_exception());
    }
}

void FramedTcpServer::FinishTls(const ClientPointer &client, const TlsSession &session)
{
    try {
        session.Judge(SslConfiguration.ClientCertificateValidationCallback);
    } catch (...) {
        return TlsFailed(client, std::current_exception());
    }
    if (!Settings.MutuallyAuthenticate || session.IsMutuallyAuthenticated())
        return FinalizeConnection(client);
    Log(Severity::Error,
        "mutual authentication with " + client->ToString() + " (" + ToString(tlsVersion) + ") failed");
    Release(client);
}

void FramedTcpServer::TlsFailed(const ClientPointer &client, std::exception_ptr error)
{
    Report("disconnected during SSL/TLS establishment with " + client->ToString() + " (" +
               ToString(tlsVersion) + "): ",
           error);
    Release(client);
}

void FramedTcpServer::FinalizeConnection(const ClientPointer &client)
{
    if (!client->connection->Open())
        return Release(client);
    const bool owesKey = !Settings.PresharedKey.Get().empty();
    if (owesKey) {
        Log(Severity::Debug, "requesting authentication material from " + client->ToString());
        Write(client, FrameMessageBuilder::ConstructNotice(MessageStatus::AuthRequired), {},
              Connection::NoticeLimit);
    }
    Log(Severity::Debug, "starting data receiver for " + client->ToString());
    std::make_shared<ServerSideReceiver>(*this, client, owesKey)->WaitForFrames();
    Raise(Events.ClientConnected, {client});
}

std::vector<ClientPointer> FramedTcpServer::ListClients() const
{
    return clients.List();
}

bool FramedTcpServer::IsClientConnected(const ClientKey &client) const
{
    return clients.Find(client) != nullptr;
}

void FramedTcpServer::DisconnectClient(const ClientKey &key, MessageStatus status, bool sendNotice)
{
    if (const auto client = clients.Find(key))
        End(client, status, sendNotice);
    else
        Log(Severity::Error, "unable to find client " + key.ToString());
}

void FramedTcpServer::DisconnectClients(MessageStatus status, bool sendNotice)
{
    for (const auto &client : ListClients())
        End(client, status, sendNotice);
}

void FramedTcpServer::End(const ClientPointer &client, MessageStatus status, bool sendNotice)
{
    auto notYet = DisconnectReason::Normal;
    client->connection->EndedFor.compare_exchange_strong(notYet, DisconnectReason::Removed);
    if (sendNotice && client->connection->IsOpen())
        Write(client, FrameMessageBuilder::ConstructNotice(status), {}, Connection::NoticeLimit);
    clients.Remove(client);
    client->connection->Close();
}

void FramedTcpServer::Release(const ClientPointer &client)
{
    clients.Remove(client);
    client->connection->Close();
    --connections;
}

void FramedTcpServer::Report(const std::string &text, std::exception_ptr error)
{
    const ExceptionEventArgs exception{error};
    Log(Severity::Error, text + exception.Message());
    Raise(Events.ExceptionEncountered, exception);
}

void FramedTcpServer::Log(Severity severity, const std::string &text) const
{
    if (!isDisposed && Settings.Logger)
        Settings.Logger(severity, "[FramedTcpServer] " + text);
}
