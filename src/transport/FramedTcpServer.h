#pragma once

#include <future>
#include <stop_token>

#include "transport/ClientRegistry.h"
#include "transport/FramedTcpServerEvents.h"
#include "transport/FramedTcpServerSettings.h"
#include "transport/FramedTcpStatistics.h"
#include "transport/SerializationHelper.h"
#include "transport/SslConfiguration.h"

class TcpSocket;
class Listener;
class TlsSession;
template<class Owner>
class Receiver;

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
    SerializationHelperSetting SerializationHelper;

    /// Counts from the last Start on.
    std::shared_ptr<const FramedTcpStatistics> Statistics() const;
    int Connections() const;
    /// False also while the server waits for one of too many clients to leave.
    bool IsListening() const;

    /// Throws IoError when the port cannot be had.
    void Start();
    /// Lets nobody else in. Who is connected stays, until he sends something.
    void Stop();
    /// Ends everything, with notice to the clients.
    void Dispose();

    std::vector<ClientPointer> ListClients() const;
    bool IsClientConnected(const ClientKey &client) const;
    /// Ends the connection. The status tells the client why.
    void DisconnectClient(const ClientKey &client, MessageStatus status = MessageStatus::Removed,
                          bool sendNotice = true);
    void DisconnectClients(MessageStatus status = MessageStatus::Removed, bool sendNotice = true);

    // All of these throw std::out_of_range when there is no such client.

    /// Sends one message and returns at once. The result is true when it is on its way, and CancelledError
    /// when it was called off before.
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
    friend class Receiver<FramedTcpServer>;
    friend class ServerSideReceiver;

    FramedTcpServer(Mode mode, const std::string &listenerIp, int listenerPort, Certificate certificate,
                    TlsVersion tlsVersion);

    std::shared_ptr<Listener> CurrentListener() const;
    std::shared_ptr<Listener> NewListener();
    void Stop(Listener &listener);
    void WatchSilence(std::stop_token served);

    // The way of a client, from the listener to its end
    bool IsWelcome(const std::string &address) const;
    void Admit(Listener &listener, std::shared_ptr<TcpSocket> line, const std::string &ipPort);
    void StartTls(const ClientPointer &client);
    void FinishTls(const ClientPointer &client, const TlsSession &session);
    void TlsFailed(const ClientPointer &client, std::exception_ptr error);
    void FinalizeConnection(const ClientPointer &client);
    void End(const ClientPointer &client, MessageStatus status, bool sendNotice);
    void Release(const ClientPointer &client);

    // With the ways to send, in FramedTcpServerSending.cpp
    ClientPointer Get(const ClientKey &key) const;
    bool Write(const ClientPointer &client, const FrameMessage &header, std::string_view payload,
               std::chrono::milliseconds limit);
    /// Nothing when the stream has less than announced, which ends the client's link.
    std::optional<std::string> ReadSource(const ClientKey &key, std::int64_t contentLength,
                                          ByteStream *stream);
    void WriteFailed(const ClientPointer &client, std::exception_ptr error);

    template<class Data>
    void Raise(const FramedTcpServerEvents::ServerEvent<Data> &event, const Data &data)
    {
        if (!isDisposed)
            event.Handle(*this, data);
    }
    /// Logs the text with the error's own behind it, and raises ExceptionEncountered.
    void Report(const std::string &text, std::exception_ptr error);
    void Log(Severity severity, const std::string &text) const;

    const Mode mode;
    const std::string listenerIp;
    const int listenerPort;
    const Certificate certificate;
    const TlsVersion tlsVersion;

    ClientRegistry clients;
    Setting<std::shared_ptr<FramedTcpStatistics>> statistics = std::make_shared<FramedTcpStatistics>();
    std::atomic<int> connections = 0;
    /// Once set, nothing is raised or logged any more.
    std::atomic<bool> isDisposed = false;

    mutable std::mutex mutex; // guards what follows
    std::shared_ptr<Listener> listener;
};
