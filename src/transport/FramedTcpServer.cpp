#include "transport/FramedTcpServer.h"

#include <boost/asio/post.hpp>
#include <boost/asio/use_future.hpp>

#include "transport/Connection.h"
#include "transport/Errors.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FrameStream.h"
#include "transport/Network.h"
#include "transport/PendingAnswer.h"

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;
using namespace std::chrono_literals;

namespace
{
/// How long a goodbye may take when the other side has stopped reading.
constexpr auto NoticeLimit = 500ms;

std::string ListenerAddress(const std::string &text)
{
    if (text.empty())
        return "0.0.0.0";
    if (text == "localhost" || text == "::1")
        return "127.0.0.1";
    asio::ip::make_address(text); // throws when it is none
    return text;
}

std::string_view Trimmed(std::string_view text)
{
    constexpr auto blanks = " \t\r\n\v\f";
    const auto begin = std::min(text.find_first_not_of(blanks), text.size());
    return text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

/// Whether only the connection that was about to be accepted has failed.
bool ConcernsOneConnection(const error_code &error)
{
    return error == asio::error::connection_aborted || error == asio::error::connection_reset ||
           error == asio::error::timed_out || error == asio::error::host_unreachable ||
           error == asio::error::network_unreachable || error == asio::error::network_down ||
           error == boost::system::errc::protocol_error;
}
} // namespace

ClientKey::ClientKey(std::string ipPort) : key(std::move(ipPort))
{
    Require(!std::get<std::string>(key).empty(), "ipPort is missing.");
}

bool ClientKey::Matches(const ClientMetadata &client) const
{
    const auto *guid = std::get_if<Guid>(&key);
    return guid ? client.Guid == *guid : client.IpPort == std::get<std::string>(key);
}

std::string ClientKey::ToString() const
{
    const auto *guid = std::get_if<Guid>(&key);
    return guid ? guid->ToText() : std::get<std::string>(key);
}

/// What one Start has opened. It may be paused, with the port closed, until a client leaves.
struct FramedTcpServer::Listener {
    explicit Listener(tcp::endpoint endpoint) : endpoint(std::move(endpoint)) {}

    const tcp::endpoint endpoint;
    const std::shared_ptr<FramedTcpStatistics> statistics = std::make_shared<FramedTcpStatistics>();
    tcp::acceptor acceptor{Network::Io()}; // for the sockets' thread only
    tcp::endpoint peer;
    std::atomic<bool> isPaused = false;
    std::stop_source stop;

    bool IsStopped() const { return stop.stop_requested(); }
    void Open()
    {
        asio::post(Network::Io(), asio::use_future([this] {
                       acceptor.open(endpoint.protocol());
                       // Or the port would stay taken as long as a client is connected.
                       acceptor.set_option(tcp::acceptor::reuse_address(true));
                       acceptor.bind(endpoint);
                       acceptor.listen();
                   }))
            .get();
    }
    static void Close(const ListenerPointer &listener)
    {
        asio::post(Network::Io(), [listener] {
            error_code ignored;
            listener->acceptor.close(ignored);
        });
    }
};

template<class Data>
void FramedTcpServer::Raise(const FramedTcpServerEvents::ServerEvent<Data> &event, const Data &data)
{
    if (!isDisposed)
        event.Handle(*this, data);
}

FramedTcpServer::FramedTcpServer(const std::string &listenerIp, int listenerPort)
    : listenerIp(ListenerAddress(listenerIp)), listenerPort(listenerPort)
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
    const std::lock_guard lock(mutex);
    return statistics;
}

int FramedTcpServer::Connections() const
{
    return connections;
}

bool FramedTcpServer::IsListening() const
{
    const std::lock_guard lock(mutex);
    return listener && !listener->IsStopped() && !listener->isPaused;
}

void FramedTcpServer::Start()
{
    const auto self = shared_from_this();
    const tcp::endpoint endpoint(asio::ip::make_address(listenerIp), std::uint16_t(listenerPort));
    const auto next = std::make_shared<Listener>(endpoint);
    {
        const std::lock_guard lock(mutex);
        if (listener && !listener->IsStopped())
            throw InvalidOperationError("FramedTcpServer is already running.");
        if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
            throw InvalidOperationError(
                "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");
        Log(Severity::Info, (mode == Mode::Ssl ? "starting with SSL on " : "starting on ") + listenerIp +
                                ':' + std::to_string(listenerPort));
        next->Open();
        listener = next;
        statistics = next->statistics;
    }
    AcceptNext(next);
    WatchSilence(next);
    Raise(Events.ServerStarted, {});
}

void FramedTcpServer::Stop()
{
    ListenerPointer open;
    {
        const std::lock_guard lock(mutex);
        if (!listener || listener->IsStopped() || listener->isPaused)
            throw InvalidOperationError("FramedTcpServer is not running.");
        open = listener;
        open->stop.request_stop();
    }
    Listener::Close(open);
    Log(Severity::Info, "stopped");
    Raise(Events.ServerStopped, {});
}

void FramedTcpServer::Dispose()
{
    if (isDisposed)
        return;
    Log(Severity::Info, "disposing");
    if (IsListening())
        Stop();
    {
        const std::lock_guard lock(mutex);
        if (listener)
            listener->stop.request_stop();
    }
    DisconnectClients(MessageStatus::Shutdown);
    isDisposed = true;
}

void FramedTcpServer::AcceptNext(const ListenerPointer &listener)
{
    const auto again = [self = weak_from_this(), listener] {
        if (const auto server = self.lock())
            server->AcceptNext(listener);
    };
    if (listener->isPaused) {
        if (listener->IsStopped())
            return;
        if (connections >= Settings.MaxConnections)
            return Network::RunAfter(100ms, again);
        try {
            listener->Open();
        } catch (const boost::system::system_error &error) {
            return AcceptFailed(error.code());
        }
        listener->isPaused = false;
    }
    asio::post(Network::Io(), [self = weak_from_this(), listener] {
        if (listener->IsStopped())
            return Listener::Close(listener);
        listener->acceptor.async_accept(listener->peer, [=](const error_code &error, tcp::socket socket) {
            Network::Run([=, accepted = std::make_shared<tcp::socket>(std::move(socket))] {
                if (const auto server = self.lock())
                    server->Accept(listener, error, accepted);
            });
        });
    });
}

void FramedTcpServer::Accept(const ListenerPointer &listener, const error_code &error,
                             const std::shared_ptr<tcp::socket> &socket)
{
    if (listener->IsStopped())
        return;
    if (error && !ConcernsOneConnection(error))
        return AcceptFailed(error);
    const auto address = listener->peer.address().to_string();
    if (!error && IsWelcome(address)) {
        error_code isGone; // which the link will notice
        socket->set_option(tcp::no_delay(Settings.NoDelay), isGone);
        const auto client =
            std::make_shared<ClientMetadata>(address + ':' + std::to_string(listener->peer.port()));
        const auto writeFailed = [self = weak_from_this(), sender = std::weak_ptr(client)](auto error) {
            const auto server = self.lock();
            const auto client = sender.lock();
            return server && client && server->WriteFailed(client, error);
        };
        client->link = std::make_shared<Connection>(listener->statistics, writeFailed, std::move(*socket));
        client->served = listener->stop.get_token();
        Register(listener, client);
    }
    AcceptNext(listener);
}

void FramedTcpServer::AcceptFailed(const error_code &error)
{
    Log(Severity::Error, "listener exception: " + error.message());
    Raise(Events.ExceptionEncountered, {std::make_exception_ptr(IoError(error.message()))});
}

bool FramedTcpServer::IsWelcome(const std::string &address) const
{
    const auto has = [&](const std::vector<std::string> &list) {
        return std::find(list.begin(), list.end(), address) != list.end();
    };
    const bool isPermitted = Settings.PermittedIPs.empty() || has(Settings.PermittedIPs);
    if (isPermitted && !has(Settings.BlockedIPs))
        return true;
    Log(Severity::Info,
        "rejecting connection from " + address + (isPermitted ? " (blocked)" : " (not permitted)"));
    return false;
}

void FramedTcpServer::Register(const ListenerPointer &listener, const ClientPointer &client)
{
    {
        const std::lock_guard lock(mutex);
        if (listener->IsStopped())
            return client->link->Close();
        clients.emplace(client->Guid, client);
    }
    const int limit = Settings.MaxConnections;
    if (++connections >= limit) {
        Log(Severity::Info, "maximum connections " + std::to_string(limit) + " met (currently " +
                                std::to_string(connections) + " connections), pausing");
        listener->isPaused = true;
        Listener::Close(listener);
    }
    Log(Severity::Debug, "accepted connection from " + client->ToString());
    Network::Run([self = shared_from_this(), client] { self->Begin(client); });
}

void FramedTcpServer::Begin(const ClientPointer &client)
{
    client->link->Open();
    if (!Settings.PresharedKey.empty()) {
        Log(Severity::Debug, "requesting authentication material from " + client->ToString());
        client->owesKey = true;
        SendStatus(client, MessageStatus::AuthRequired);
    }
    Log(Severity::Debug, "starting data receiver for " + client->ToString());
    Receive(client);
    Raise(Events.ClientConnected, {client});
}

void FramedTcpServer::WatchSilence(const ListenerPointer &listener)
{
    Network::RunAfter(5s, [self = weak_from_this(), watched = std::weak_ptr(listener)] {
        const auto server = self.lock();
        const auto listener = watched.lock();
        if (!server || !listener || listener->IsStopped())
            return;
        const std::chrono::seconds limit(server->Settings.IdleClientTimeoutSeconds);
        const auto now = std::chrono::steady_clock::now();
        for (const auto &client : server->ListClients()) {
            if (limit == 0s || now - client->lastSeen.load() <= limit)
                continue;
            server->Log(Severity::Debug,
                        "disconnecting client " + client->Guid.ToText() + " due to idle timeout");
            client->link->EndedFor = DisconnectReason::Timeout;
            server->DisconnectClient(client->Guid, MessageStatus::Timeout);
        }
        server->WatchSilence(listener);
    });
}

void FramedTcpServer::Receive(const ClientPointer &client)
{
    client->lastSeen = std::chrono::steady_clock::now();
    const auto carriesPayload = [&](const FrameMessage &frame) {
        return !client->owesKey && frame.Status != MessageStatus::Removed &&
               frame.Status != MessageStatus::Shutdown;
    };
    auto &link = *client->link;
    try {
        while (link.IsOpen()) {
            const auto *frame = link.Reader().Next(Settings.MaxHeaderSize, carriesPayload);
            if (!frame)
                return link.Receive([self = weak_from_this(), client] {
                    if (const auto server = self.lock())
                        server->Receive(client);
                });
            if (!HandleFrame(client, *frame))
                break;
        }
    } catch (...) {
        const auto error = std::current_exception();
        const auto [severity, text] = FrameCommon::DescribeReceiveError(error, client->ToString());
        Log(severity, text);
        Raise(Events.ExceptionEncountered, {error});
    }
    // The handler still finds the client among the others, unless we have removed him ourselves.
    Raise(Events.ClientDisconnected, {client, link.EndedFor});
    {
        const std::lock_guard lock(mutex);
        clients.erase(client->Guid);
    }
    --connections;
    Log(Severity::Debug, "client " + client->ToString() + " disconnected");
    link.Close();
}

bool FramedTcpServer::HandleFrame(const ClientPointer &client, const FrameMessage &frame)
{
    if (client->owesKey)
        return HandleKey(client, frame);
    if (frame.Status == MessageStatus::Removed) {
        Log(Severity::Debug, "sent disconnect notice to " + client->ToString());
        return false;
    }
    if (frame.Status == MessageStatus::Shutdown) {
        Log(Severity::Debug, "client " + client->ToString() + " is disconnecting");
        return false;
    }
    if (!HandleData(client, frame))
        return false;
    client->link->Statistics->CountReceived(1, frame.ContentLength);
    return true;
}

bool FramedTcpServer::HandleKey(const ClientPointer &client, const FrameMessage &frame)
{
    Log(Severity::Debug, "message received from unauthenticated endpoint " + client->ToString());
    const auto &key = frame.PresharedKey();
    if (frame.Status != MessageStatus::AuthRequested || !key) {
        Log(Severity::Warn, "no authentication material for " + client->ToString());
    } else if (Trimmed({key->data(), key->size()}) == Trimmed(Settings.PresharedKey)) {
        Log(Severity::Debug, "accepted authentication for " + client->ToString());
        client->owesKey = false;
        Raise(Events.AuthenticationSucceeded, {client});
        // Clients expect this length, and nothing behind it.
        auto success = FrameMessageBuilder::ConstructNew("Authentication successful", {});
        success.Status = MessageStatus::AuthSuccess;
        Write(client, success, {});
        return true;
    } else {
        Log(Severity::Warn, "declined authentication for " + client->ToString());
    }
    DisconnectClient(client->Guid, MessageStatus::AuthFailure);
    return false;
}

bool FramedTcpServer::HandleData(const ClientPointer &client, const FrameMessage &frame)
{
    if (client->served.stop_requested())
        throw CancelledError("The server has been stopped.");
    if (frame.SyncRequest) {
        HandleSyncRequest(client, frame);
    } else if (frame.SyncResponse) {
        HandleSyncResponse(client, frame);
    } else if (Events.IsUsingMessages()) {
        Raise(Events.MessageReceived,
              {client, {}, FrameCommon::ReadMessageData(frame, Settings.StreamBufferSize)});
    } else if (Events.IsUsingStreams()) {
        HandleStream(client, frame);
    } else {
        Log(Severity::Error, "event handler not set for either MessageReceived or StreamReceived");
        return false;
    }
    return true;
}

void FramedTcpServer::HandleSyncRequest(const ClientPointer &client, const FrameMessage &frame)
{
    Log(Severity::Debug,
        client->ToString() + " synchronous request received: " + frame.ConversationGuid.ToText());
    const auto expiration = FrameCommon::GetExpirationTimestamp(frame);
    const auto request = FrameCommon::ReadSyncRequest(frame, client, Settings.StreamBufferSize);
    if (DateTime::SystemNow() >= expiration)
        return Log(Severity::Debug,
                   "expired synchronous request received and discarded from " + client->ToString());
    Network::Run([self = shared_from_this(), request] {
        if (const auto answer = self->Callbacks.HandleSyncRequestReceived(request))
            self->Write(request.Client, FrameMessageBuilder::ConstructAnswer(request, *answer),
                        answer->Data.value_or(""));
    });
}

void FramedTcpServer::HandleSyncResponse(const ClientPointer &client, const FrameMessage &frame)
{
    Log(Severity::Debug,
        client->ToString() + " synchronous response received: " + frame.ConversationGuid.ToText());
    const auto response = FrameCommon::ReadSyncResponse(frame, Settings.StreamBufferSize);
    if (DateTime::SystemNow() < response.ExpirationUtc)
        syncResponseReceived(response);
    else
        Log(Severity::Debug,
            "expired synchronous response received and discarded from " + client->ToString());
}

void FramedTcpServer::HandleStream(const ClientPointer &client, const FrameMessage &frame)
{
    const auto length = frame.ContentLength;
    std::shared_ptr<ByteStream> stream;
    if (length < Settings.MaxProxiedStreamSize)
        stream = std::make_shared<MemoryStream>(
            FrameCommon::ReadFromStream(*frame.DataStream, length, Settings.StreamBufferSize));
    else
        stream = std::make_shared<FrameStream>(length, frame.DataStream);
    Raise(Events.StreamReceived, {client, {}, length, stream});
}

std::vector<ClientPointer> FramedTcpServer::ListClients() const
{
    const std::lock_guard lock(mutex);
    std::vector<ClientPointer> list;
    for (const auto &[guid, client] : clients)
        list.push_back(client);
    return list;
}

ClientPointer FramedTcpServer::Find(const ClientKey &key) const
{
    const std::lock_guard lock(mutex);
    const auto found = std::find_if(clients.begin(), clients.end(),
                                    [&](const auto &entry) { return key.Matches(*entry.second); });
    return found == clients.end() ? nullptr : found->second;
}

ClientPointer FramedTcpServer::Get(const ClientKey &key) const
{
    if (auto client = Find(key))
        return client;
    Log(Severity::Error, "unable to find client " + key.ToString());
    throw std::out_of_range("Unable to find client " + key.ToString() + '.');
}

bool FramedTcpServer::IsClientConnected(const ClientKey &client) const
{
    return Find(client) != nullptr;
}

void FramedTcpServer::DisconnectClient(const ClientKey &key, MessageStatus status, bool sendNotice)
{
    const auto client = Find(key);
    if (!client)
        return Log(Severity::Error, "unable to find client " + key.ToString());
    auto notYet = DisconnectReason::Normal;
    client->link->EndedFor.compare_exchange_strong(notYet, DisconnectReason::Removed);
    if (sendNotice)
        SendStatus(client, status);
    client->link->Close();
    const std::lock_guard lock(mutex);
    clients.erase(client->Guid);
}

void FramedTcpServer::DisconnectClients(MessageStatus status, bool sendNotice)
{
    for (const auto &client : ListClients())
        DisconnectClient(client->Guid, status, sendNotice);
}

std::shared_future<bool> FramedTcpServer::SendAsync(const ClientKey &key, std::string_view data,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto client = Get(key);
    if (token.stop_requested() || client->served.stop_requested())
        return FrameCommon::Result(false);
    return client->link->SendAsync(FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data, token);
}

std::shared_future<bool> FramedTcpServer::SendAsync(const ClientKey &key, std::int64_t contentLength,
                                                    std::shared_ptr<ByteStream> stream,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    return data ? SendAsync(key, *data, std::move(metadata), token) : FrameCommon::Result(SourceFailed(key));
}

bool FramedTcpServer::Send(const ClientKey &key, std::string_view data, std::optional<MetadataMap> metadata)
{
    return Write(Get(key), FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data);
}

bool FramedTcpServer::Send(const ClientKey &key, std::int64_t contentLength,
                           std::shared_ptr<ByteStream> stream, std::optional<MetadataMap> metadata)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    return data ? Send(key, *data, std::move(metadata)) : SourceFailed(key);
}

SyncResponse FramedTcpServer::SendAndWait(int timeoutMs, const ClientKey &key, std::string_view data,
                                          std::optional<MetadataMap> metadata)
{
    Require(timeoutMs >= 1000, "Timeout milliseconds must be 1000 or greater.");
    const auto client = Get(key);
    const std::chrono::milliseconds limit(timeoutMs);
    const auto question = FrameMessageBuilder::ConstructQuestion(data, std::move(metadata), limit);
    PendingAnswer answer(syncResponseReceived, question.ConversationGuid);
    try {
        client->link->Send(question, data);
    } catch (const std::runtime_error &error) {
        Log(Severity::Error, client->ToString() + " failed to write message: " + error.what());
        Raise(Events.ExceptionEncountered, {std::current_exception()});
        throw;
    }
    Log(Severity::Debug,
        client->ToString() + " synchronous request sent: " + question.ConversationGuid.ToText());
    try {
        return answer.Wait(limit);
    } catch (const TimeoutError &) {
        Log(Severity::Error, "synchronous response not received within the timeout window");
        throw;
    }
}

SyncResponse FramedTcpServer::SendAndWait(int timeoutMs, const ClientKey &key, std::int64_t contentLength,
                                          std::shared_ptr<ByteStream> stream,
                                          std::optional<MetadataMap> metadata)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    if (data)
        return SendAndWait(timeoutMs, key, *data, std::move(metadata));
    SourceFailed(key);
    throw FrameCommon::SourceRanDry();
}

bool FramedTcpServer::SendStatus(const ClientPointer &client, MessageStatus status)
{
    FrameMessage notice;
    notice.Status = status;
    return Write(client, notice, {}, NoticeLimit);
}

bool FramedTcpServer::Write(const ClientPointer &client, const FrameMessage &header, std::string_view payload,
                            std::chrono::milliseconds limit)
{
    try {
        client->link->Send(header, payload, limit);
        return true;
    } catch (const std::runtime_error &) {
        return WriteFailed(client, std::current_exception());
    }
}

bool FramedTcpServer::WriteFailed(const ClientPointer &client, std::exception_ptr error)
{
    // A link that we have closed ourselves, or that takes too long to say goodbye to, is no failure.
    if (!FrameCommon::IsIoError(error))
        return false;
    Log(Severity::Error,
        "failed to write message to " + client->ToString() + ": " + ExceptionEventArgs{error}.Message());
    Raise(Events.ExceptionEncountered, {error});
    return false;
}

bool FramedTcpServer::SourceFailed(const ClientKey &key)
{
    const auto client = Get(key);
    WriteFailed(client, std::make_exception_ptr(FrameCommon::SourceRanDry()));
    client->link->Close();
    return false;
}

void FramedTcpServer::Log(Severity severity, const std::string &text) const
{
    if (!isDisposed && Settings.Logger)
        Settings.Logger(severity, "[FramedTcpServer] " + text);
}
