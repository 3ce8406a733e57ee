#pragma once

#include <future>
#include <stop_token>
#include <variant>

#include <boost/asio/ip/tcp.hpp>

#include "transport/ClientMetadata.h"
#include "transport/FramedTcpClientSettings.h"
#include "transport/FramedTcpServerEvents.h"
#include "transport/FramedTcpServerSettings.h"
#include "transport/FramedTcpStatistics.h"
#include "transport/SslConfiguration.h"

/// Which client is meant: its Guid, or its address and port joined by a colon.
class ClientKey
{
public:
    ClientKey(const Guid &guid) : key(guid) {}
    ClientKey(std::string ipPort);
    ClientKey(const char *ipPort) : ClientKey(std::string(ipPort)) {}

    bool Matches(const ClientMetadata &client) const;
    std::string ToString() const;

private:
    std::variant<Guid, std::string> key;
};

/// Listens for framed connections and talks with all who come.
///
/// Make it with std::make_shared: a handler that is still running keeps it alive.
class FramedTcpServer : public std::enable_shared_from_this<FramedTcpServer>
{
public:
    /// An empty address listens on all of them.
    FramedTcpServer(const std::string &listenerIp, int listenerPort);
    /// With TLS.
    FramedTcpServer(const std::string &listenerIp, int listenerPort, const std::string &pfxCertFile,
                    const std::string &pfxCertPass, TlsVersion tlsVersion = TlsVersion::Tls12);
    FramedTcpServer(const std::string &listenerIp, int listenerPort, Certificate certificate,
                    TlsVersion tlsVersion = TlsVersion::Tls12);
    ~FramedTcpServer();

    FramedTcpServerSettings Settings;
    FramedTcpServerEvents Events;
    FramedTcpServerCallbacks Callbacks;
    FramedTcpKeepaliveSettings Keepalive;
    FramedTcpServerSslConfiguration SslConfiguration;

    /// Counts from the last Start on.
    std::shared_ptr<const FramedTcpStatistics> Statistics() const;
    int Connections() const;
    /// False also while the server waits for one of too many clients to leave.
    bool IsListening() const;

    void Start();
    /// Lets nobody else in. Who is connected stays.
    void Stop();
    /// Ends everything, with notice to the clients.
    void Dispose();

    std::vector<ClientPointer> ListClients() const;
    bool IsClientConnected(const ClientKey &client) const;
    /// Ends the connection. The status tells the client why.
    void DisconnectClient(const ClientKey &client, MessageStatus status = MessageStatus::Removed,
                          bool sendNotice = true);
    void DisconnectClients(MessageStatus status = MessageStatus::Removed, bool sendNotice = true);

    // All of these throw when there is no such client.

    /// Sends one message and returns at once. The result is true when it is on its way.
    std::shared_future<bool> SendAsync(const ClientKey &client, std::string_view data,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    std::shared_future<bool> SendAsync(const ClientKey &client, std::int64_t contentLength,
                                       std::shared_ptr<ByteStream> stream,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    /// Sends one message and waits until it is on its way.
    bool Send(const ClientKey &client, std::string_view data, std::optional<MetadataMap> metadata = {});
    bool Send(const ClientKey &client, std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
              std::optional<MetadataMap> metadata = {});
    /// Asks the client and waits for its answer. Throws when none comes in time. Not for handlers of that
    /// client's messages: the answer is read after they have returned.
    SyncResponse SendAndWait(int timeoutMs, const ClientKey &client, std::string_view data,
                             std::optional<MetadataMap> metadata = {});
    SyncResponse SendAndWait(int timeoutMs, const ClientKey &client, std::int64_t contentLength,
                             std::shared_ptr<ByteStream> stream, std::optional<MetadataMap> metadata = {});

private:
    struct Listener;
    using ListenerPointer = std::shared_ptr<Listener>;

    void AcceptNext(const ListenerPointer &listener);
    void Accept(const ListenerPointer &listener, const boost::system::error_code &error,
                const std::shared_ptr<boost::asio::ip::tcp::socket> &socket);
    void AcceptFailed(const boost::system::error_code &error);
    bool IsWelcome(const std::string &address) const;
    void Register(const ListenerPointer &listener, const ClientPointer &client);
    void Begin(const ClientPointer &client);
    void WatchSilence(const ListenerPointer &listener);

    void Receive(const ClientPointer &client);
    bool HandleFrame(const ClientPointer &client, const FrameMessage &frame);
    bool HandleKey(const ClientPointer &client, const FrameMessage &frame);
    bool HandleData(const ClientPointer &client, const FrameMessage &frame);
    void HandleSyncRequest(const ClientPointer &client, const FrameMessage &frame);
    void HandleSyncResponse(const ClientPointer &client, const FrameMessage &frame);
    void HandleStream(const ClientPointer &client, const FrameMessage &frame);

    /// Null when there is no such client.
    ClientPointer Find(const ClientKey &key) const;
    /// Throws when there is no such client.
    ClientPointer Get(const ClientKey &key) const;
    bool SendStatus(const ClientPointer &client, MessageStatus status);
    bool Write(const ClientPointer &client, const FrameMessage &header, std::string_view payload,
               std::chrono::milliseconds limit = std::chrono::hours(24));
    // Both answer false, the result of a send that failed.
    bool WriteFailed(const ClientPointer &client, std::exception_ptr error);
    bool SourceFailed(const ClientKey &key);
    template<class Data>
    void Raise(const FramedTcpServerEvents::ServerEvent<Data> &event, const Data &data);
    void Log(Severity severity, const std::string &text) const;

    const std::string listenerIp;
    const int listenerPort;
    const Mode mode = Mode::Tcp;
    const TlsVersion tlsVersion = TlsVersion::Tls12;
    const Certificate certificate;

    Event<const SyncResponse &> syncResponseReceived;
    std::atomic<int> connections = 0;
    /// Once set, nothing is raised or logged any more.
    std::atomic<bool> isDisposed = false;

    mutable std::mutex mutex; // guards what follows
    ListenerPointer listener;
    std::map<Guid, ClientPointer> clients;
    std::shared_ptr<FramedTcpStatistics> statistics = std::make_shared<FramedTcpStatistics>();
};
