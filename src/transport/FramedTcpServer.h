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

/// A TCP server that exchanges messages in frames with any number of clients.
///
/// Create it with std::make_shared. Running handlers keep the server alive.
class FramedTcpServer : public std::enable_shared_from_this<FramedTcpServer>
{
public:
    /// An empty `listenerIp` listens on all addresses.
    FramedTcpServer(const std::string &listenerIp, int listenerPort);
    /// Uses TLS.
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

    /// The counters are reset by each call of Start.
    std::shared_ptr<const FramedTcpStatistics> Statistics() const;
    int Connections() const;
    /// Returns whether the server accepts new clients. While the maximum number of clients is connected, the
    /// port is closed.
    bool IsListening() const;

    /// Starts listening. Throws IoError if the port is not available.
    void Start();
    /// Stops accepting new clients. Connected clients are disconnected when they send their next message.
    void Stop();
    /// Stops listening and disconnects all clients, after notifying them.
    void Dispose();

    std::vector<ClientPointer> ListClients() const;
    bool IsClientConnected(const ClientKey &client) const;
    /// Disconnects a client. `status` is sent to the client as the reason, unless `sendNotice` is false.
    void DisconnectClient(const ClientKey &client, MessageStatus status = MessageStatus::Removed,
                          bool sendNotice = true);
    void DisconnectClients(MessageStatus status = MessageStatus::Removed, bool sendNotice = true);

    // The following functions for sending throw std::out_of_range if the client is not connected.

    /// Queues a message and returns immediately. The result becomes true when the message has been written to
    /// the socket. It throws CancelledError if `token` cancels the message before that.
    std::shared_future<bool> SendAsync(const ClientKey &client, std::string_view data,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    std::shared_future<bool> SendAsync(const ClientKey &client, std::int64_t contentLength,
                                       std::shared_ptr<ByteStream> stream,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    /// Sends a message and waits until it has been written to the socket. Returns false if that fails.
    bool Send(const ClientKey &client, std::string_view data, std::optional<MetadataMap> metadata = {});
    bool Send(const ClientKey &client, std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
              std::optional<MetadataMap> metadata = {});
    /// Sends a request to the client and waits for the response. Throws TimeoutError if none arrives in time.
    /// Must not be called from a handler of the same client's messages, because the response is read only
    /// after the handler has returned.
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
    void CheckIdleClientsLater(std::stop_token serverStop);

    // The following functions handle a client's connection, in this order.
    bool IsAddressAllowed(const std::string &address) const;
    void AddClient(Listener &listener, std::shared_ptr<TcpSocket> socket, const std::string &ipPort);
    void StartTls(const ClientPointer &client);
    void FinishTls(const ClientPointer &client, const TlsSession &session);
    void HandleTlsError(const ClientPointer &client, std::exception_ptr error);
    void FinalizeConnection(const ClientPointer &client);
    void CloseClient(const ClientPointer &client, MessageStatus status, bool sendNotice);
    void RemoveClient(const ClientPointer &client);

    // The following functions are defined in FramedTcpServerSending.cpp, together with the public functions
    // for sending.
    ClientPointer GetClient(const ClientKey &key) const;
    bool Write(const ClientPointer &client, const FrameMessage &header, std::string_view payload,
               std::chrono::milliseconds limit);
    /// Reads the payload of an outgoing message from the caller's stream. If the stream has fewer than
    /// `contentLength` bytes, disconnects the client and returns `std::nullopt`.
    std::optional<std::string> ReadOutgoingPayload(const ClientKey &key, std::int64_t contentLength,
                                                   ByteStream *stream);
    void HandleWriteError(const ClientPointer &client, std::exception_ptr error);

    template<class Data>
    void Raise(const FramedTcpServerEvents::ServerEvent<Data> &event, const Data &data)
    {
        if (!isDisposed)
            event.Handle(*this, data);
    }
    /// Logs the text followed by the error's message, and raises ExceptionEncountered.
    void ReportError(const std::string &text, std::exception_ptr error);
    void Log(Severity severity, const std::string &text) const;

    const Mode mode;
    const std::string listenerIp;
    const int listenerPort;
    const Certificate certificate;
    const TlsVersion tlsVersion;

    ClientRegistry clients;
    Setting<std::shared_ptr<FramedTcpStatistics>> statistics = std::make_shared<FramedTcpStatistics>();
    std::atomic<int> connections = 0;
    /// Once true, no events are raised and nothing is logged.
    std::atomic<bool> isDisposed = false;

    mutable std::mutex mutex; // guards listener
    std::shared_ptr<Listener> listener;
};
