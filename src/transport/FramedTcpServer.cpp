/*
 * Accepts TCP connections, optionally secures them with TLS, and keeps track of the clients until
 * they are removed. Start creates a new Listener, whose callbacks lead each permitted socket to
 * AddClient; from there it passes through StartTls and FinishTls in SSL mode, or directly, to
 * FinalizeConnection, which starts the receiver. A failure on this path ends in RemoveClient.
 * `clients` holds the reachable clients, while `connections` is counted separately and decides
 * when accepting pauses and resumes. Dispose stops the listener first and then disconnects the
 * clients.
 */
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
    : mode(mode), listenerIp(Listener::ParseAddress(listenerIp)), listenerPort(listenerPort),
      certificate(std::move(certificate)), tlsVersion(tlsVersion)
{
    // 1 and 65535 are accepted, 0 and 65536 are not, so the server cannot ask for an arbitrary
    // free port.
    if (listenerPort <= 0 || listenerPort > 65535)
        throw std::out_of_range("listenerPort");
}

FramedTcpServer::~FramedTcpServer()
{
    // Returns at once if Dispose has already run. Otherwise `alive` stays empty in there, because
    // the last shared_ptr is already gone.
    Dispose();
}

std::shared_ptr<const FramedTcpStatistics> FramedTcpServer::Statistics() const
{
    // Each Start installs a new object, so a pointer obtained earlier keeps the counters of the
    // previous run.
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
    // The copy lets callers use the listener without holding the lock, even if a later Start
    // replaces it.
    const std::lock_guard lock(mutex);
    return listener;
}

void FramedTcpServer::Start()
{
    // Keeps the server alive while ServerStarted handlers run. Throws std::bad_weak_ptr if the
    // server is not owned by a shared_ptr.
    const auto self = shared_from_this();
    const auto next = NewListener();
    Log(Severity::Info, (mode == Mode::Ssl ? "starting with SSL on " : "starting on ") + listenerIp + ':' +
                            std::to_string(listenerPort));
    try {
        next->Start();
    } catch (const IoError &) {
        // NewListener has already stored this listener and refuses to replace one that is not
        // stopped, so without this call another Start after a failed one would report a running
        // server. Stopping the listener directly raises no ServerStopped event.
        next->Stop();
        throw;
    }
    CheckIdleClientsLater(next->Token());
    Raise(Events.ServerStarted, {});
}

std::shared_ptr<Listener> FramedTcpServer::NewListener()
{
    // Held to the end, so that two simultaneous calls of Start cannot both pass the check and
    // create a listener.
    const std::lock_guard lock(mutex);
    if (listener && !listener->IsStopped())
        throw InvalidOperationError("FramedTcpServer is already running.");
    if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
        throw InvalidOperationError(
            "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");

    // The server owns the listener, which is given these callbacks; a shared_ptr in them could
    // form a cycle that keeps both alive.
    const auto self = weak_from_this();
    Listener::Callbacks callbacks;
    callbacks.Accepted = [self](Listener &listener, auto socket, const std::string &address, int port) {
        if (const auto server = self.lock(); server && server->IsAddressAllowed(address))
            server->AddClient(listener, socket, address + ':' + std::to_string(port));
    };
    callbacks.Failed = [self](std::exception_ptr error) {
        if (const auto server = self.lock())
            server->ReportError("listener exception: ", error);
    };
    // Counterpart of the pause in AddClient: with MaxConnections at 100, accepting pauses when the
    // count reaches 100 and may resume at 99.
    callbacks.CanResume = [self] {
        const auto server = self.lock();
        return server && server->connections < server->Settings.MaxConnections;
    };
    statistics = std::make_shared<FramedTcpStatistics>();
    return listener = std::make_shared<Listener>(listenerIp, listenerPort, callbacks);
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
    // The listener's return value decides who reports the stop, so a call that gets false neither
    // logs nor raises the event. Clients are not closed here; Dispose does that separately.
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
    // Set last, because Log is silent from here on and the messages about stopping and
    // disconnecting would be lost.
    isDisposed = true;
}

void FramedTcpServer::CheckIdleClientsLater(std::stop_token serverStop)
{
    // A one-shot timer that starts its successor after each pass, until the listener's token is
    // stopped or the server is gone. Because of the interval, a client can outlast its idle
    // timeout by about five seconds.
    Network::RunAfter(std::chrono::seconds(5), [self = weak_from_this(), serverStop] {
        const auto server = self.lock();
        if (!server || serverStop.stop_requested())
            return;
        // Iterates over a copy of the list, since CloseClient removes clients from the original.
        for (const auto &client : server->ListClients()) {
            if (!client->connection->IsSilentFor(
                    std::chrono::seconds(server->Settings.IdleClientTimeoutSeconds)))
                continue;
            server->Log(Severity::Debug,
                        "disconnecting client " + client->Guid.ToText() + " due to idle timeout");
            // Must precede CloseClient, which would otherwise record Removed as the reason.
            client->connection->CloseReason = DisconnectReason::Timeout;
            server->CloseClient(client, MessageStatus::Timeout, true);
        }
        server->CheckIdleClientsLater(serverStop);
    });
}

bool FramedTcpServer::IsAddressAllowed(const std::string &address) const
{
    const auto contains = [&](const std::vector<std::string> &list) {
        return std::ranges::count(list, address) > 0;
    };
    // An empty permitted list admits every address, and blocking takes precedence: an address on
    // both lists is rejected as "(blocked)". Entries are compared as exact text, so ranges do not
    // match.
    const auto permitted = Settings.PermittedIPs.Get();
    const bool isPermitted = permitted.empty() || contains(permitted);
    if (isPermitted && !contains(Settings.BlockedIPs))
        return true;
    Log(Severity::Info,
        "rejecting connection from " + address + (isPermitted ? " (blocked)" : " (not permitted)"));
    return false;
}

void FramedTcpServer::AddClient(Listener &listener, std::shared_ptr<TcpSocket> socket,
                                const std::string &ipPort)
{
    Network::RunOnSockets([socket, noDelay = Settings.NoDelay.Get()] { socket->SetNoDelay(noDelay); });
    const auto client = std::make_shared<ClientMetadata>(ipPort);
    // The client owns the connection, which receives this handler; capturing the client strongly
    // could keep both alive forever.
    const auto onWriteError = [self = weak_from_this(), peer = std::weak_ptr(client)](auto &, auto error) {
        const auto server = self.lock();
        const auto client = peer.lock();
        if (server && client)
            server->HandleWriteError(client, error);
    };
    client->connection = std::make_shared<Connection>(socket, statistics.Get(), onWriteError);
    client->serverStop = listener.Token();
    // The client is listed before IsStopped is checked. In the reverse order, Dispose could stop
    // the listener and go through the list between the two steps, and this client would stay open.
    clients.Add(client);
    const int count = ++connections;
    if (listener.IsStopped())
        return RemoveClient(client); // Dispose may already have disconnected all clients
    // The client that reaches the limit is still served: with a limit of 3, the third is accepted
    // and then the listener pauses.
    if (const int limit = Settings.MaxConnections; count >= limit) {
        Log(Severity::Info, "maximum connections " + std::to_string(limit) + " met (currently " +
                                std::to_string(count) + " connections), pausing");
        listener.Pause();
    }
    Log(Severity::Debug, "accepted connection from " + client->ToString());
    Network::RunOnHandlers([self = shared_from_this(), client] {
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
                // Both branches can run application code, such as the validation callback or event
                // handlers, so they are passed on to RunOnHandlers.
                Network::RunOnHandlers([=] {
                    if (const auto server = self.lock())
                        error ? server->HandleTlsError(client, error) : server->FinishTls(client, session);
                });
            });
    } catch (const std::exception &) {
        // Errors thrown while creating the session or starting the handshake end the same way as
        // those reported to the callback.
        HandleTlsError(client, std::current_exception());
    }
}

void FramedTcpServer::FinishTls(const ClientPointer &client, const TlsSession &session)
{
    try {
        session.ValidateCertificate(SslConfiguration.ClientCertificateValidationCallback);
    } catch (...) {
        return HandleTlsError(client, std::current_exception());
    }
    if (!Settings.MutuallyAuthenticate || session.IsMutuallyAuthenticated())
        return FinalizeConnection(client);
    // Unlike a rejected certificate, this failure is only logged; ExceptionEncountered is not
    // raised.
    Log(Severity::Error,
        "mutual authentication with " + client->ToString() + " (" + ToString(tlsVersion) + ") failed");
    RemoveClient(client);
}

void FramedTcpServer::HandleTlsError(const ClientPointer &client, std::exception_ptr error)
{
    ReportError("disconnected during SSL/TLS establishment with " + client->ToString() + " (" +
                    ToString(tlsVersion) + "): ",
                error);
    RemoveClient(client);
}

void FramedTcpServer::FinalizeConnection(const ClientPointer &client)
{
    // The client has been listed since AddClient, so it may have been closed during the handshake.
    // RemoveClient then also takes it out of the count.
    if (!client->connection->Open())
        return RemoveClient(client);
    const bool needsKey = !Settings.PresharedKey.Get().empty();
    if (needsKey) {
        Log(Severity::Debug, "requesting authentication material from " + client->ToString());
        Write(client, FrameMessageBuilder::ConstructStatus(MessageStatus::AuthRequired), {},
              Connection::NoticeTimeout);
    }
    Log(Severity::Debug, "starting data receiver for " + client->ToString());
    // Nothing here keeps the receiver, so it has to hold itself alive while reading.
    // ClientConnected follows without waiting for the preshared key, so its handlers may see a
    // client that has not authenticated yet.
    std::make_shared<ServerSideReceiver>(*this, client, needsKey)->StartReading();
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
        CloseClient(client, status, sendNotice);
    else
        Log(Severity::Error, "unable to find client " + key.ToString());
}

void FramedTcpServer::DisconnectClients(MessageStatus status, bool sendNotice)
{
    for (const auto &client : ListClients())
        CloseClient(client, status, sendNotice);
}

void FramedTcpServer::CloseClient(const ClientPointer &client, MessageStatus status, bool sendNotice)
{
    // Replaces only Normal, so a more specific reason survives: Timeout set by the idle check
    // stays Timeout.
    auto expected = DisconnectReason::Normal;
    client->connection->CloseReason.compare_exchange_strong(expected, DisconnectReason::Removed);
    // The notice needs the open connection and therefore precedes Close. DisconnectClients closes
    // clients one by one, so slow notices add up.
    if (sendNotice && client->connection->IsOpen())
        Write(client, FrameMessageBuilder::ConstructStatus(status), {}, Connection::NoticeTimeout);
    clients.Remove(client);
    client->connection->Close();
}

void FramedTcpServer::RemoveClient(const ClientPointer &client)
{
    clients.Remove(client);
    client->connection->Close();
    // Must run once for each client counted by AddClient. There is no check whether the client was
    // still listed, so a second call would lower the count again; CloseClient leaves it unchanged.
    --connections;
}

void FramedTcpServer::ReportError(const std::string &text, std::exception_ptr error)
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
