#pragma once

#include <future>
#include <mutex>
#include <stop_token>

#include "transport/FramedTcpClientEvents.h"
#include "transport/FramedTcpClientSettings.h"
#include "transport/FramedTcpStatistics.h"
#include "transport/SerializationHelper.h"
#include "transport/SslConfiguration.h"

class Connection;
template<class Owner>
class Receiver;

/// A TCP connection to a FramedTcpServer that transmits messages in frames.
///
/// Create it with std::make_shared. Running handlers keep the client alive, so it can be released at any
/// time, even by its own handlers. Handlers are called on network threads; they have to pass work on to the
/// main thread themselves.
class FramedTcpClient : public std::enable_shared_from_this<FramedTcpClient>
{
public:
    FramedTcpClient(std::string serverIp, int serverPort);
    /// Uses TLS. If `pfxCertFile` is empty, the client has no certificate of its own.
    FramedTcpClient(std::string serverIp, int serverPort, const std::string &pfxCertFile,
                    const std::string &pfxCertPass, TlsVersion tlsVersion = TlsVersion::Tls12);
    FramedTcpClient(std::string serverIp, int serverPort, Certificate certificate,
                    TlsVersion tlsVersion = TlsVersion::Tls12);
    ~FramedTcpClient();

    FramedTcpClientSettings Settings;
    FramedTcpClientEvents Events;
    FramedTcpClientCallbacks Callbacks;
    FramedTcpKeepaliveSettings Keepalive;
    FramedTcpClientSslConfiguration SslConfiguration;
    SerializationHelperSetting SerializationHelper;

    bool Connected() const;
    /// The counters are reset by each call of Connect.
    std::shared_ptr<const FramedTcpStatistics> Statistics() const;

    /// Waits until the client is connected. Throws if that fails or exceeds the timeout in Settings.
    void Connect();
    /// Closes the connection. Throws if the client is not connected. With `sendNotice`, the server is
    /// notified that the client disconnects intentionally.
    void Disconnect(bool sendNotice = true);
    /// Closes the connection permanently. No events are raised and nothing is logged afterwards.
    void Dispose();

    /// Queues a message and returns immediately. The result becomes true when the message has been written to
    /// the socket. If writing fails, it becomes false and the client is disposed.
    std::shared_future<bool> SendAsync(std::string_view data, std::optional<MetadataMap> metadata = {},
                                       std::stop_token token = {});
    std::shared_future<bool> SendAsync(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    /// Delays sending until the returned object is destroyed, so that all messages queued until then are sent
    /// together. Blocking sends end the delay. Returns `nullptr` if the client is not connected.
    std::shared_ptr<void> DelaySending();
    /// Sends a message and waits until it has been written to the socket. Returns false if that fails.
    bool Send(std::string_view data, std::optional<MetadataMap> metadata = {});
    bool Send(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
              std::optional<MetadataMap> metadata = {});
    /// Sends a request and waits for the server's response. Throws TimeoutError if none arrives in time. Must
    /// not be called from a MessageReceived handler, because the response is read only after the handler has
    /// returned.
    SyncResponse SendAndWait(int timeoutMs, std::string_view data, std::optional<MetadataMap> metadata = {});
    SyncResponse SendAndWait(int timeoutMs, std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                             std::optional<MetadataMap> metadata = {});
    /// Sends the preshared key, which must have 16 characters, after the server has requested it.
    void Authenticate(std::string_view presharedKey);

private:
    friend class Receiver<FramedTcpClient>;
    friend class ClientSideReceiver;

    using ConnectionPointer = std::shared_ptr<Connection>;
    using Deadline = std::chrono::steady_clock::time_point;
    enum class SendMode { Async, Blocking, SyncRequest };
    /// While `Disposing`, the client still writes log messages but no longer raises events.
    enum class State { Active, Disposing, Disposed };

    FramedTcpClient(Mode mode, std::string serverIp, int serverPort, Certificate certificate,
                    TlsVersion tlsVersion);

    /// Returns `nullptr` if there is no open connection.
    ConnectionPointer GetOpenConnection() const;
    /// Creates the connection object. Returns `nullptr` if the client has been disposed.
    ConnectionPointer NewConnection();
    void ConnectSocket(const ConnectionPointer &connection, Deadline deadline);
    void Secure(const ConnectionPointer &connection, Deadline deadline);
    template<class Result>
    Result WaitUntil(std::future<Result> result, Deadline deadline) const;
    void CheckTimeoutLater(const ConnectionPointer &connection);
    void EndConnection(const ConnectionPointer &connection, bool sendNotice);

    // The following functions are defined in FramedTcpClientSending.cpp, together with the public functions
    // for sending.
    bool Write(const ConnectionPointer &connection, const FrameMessage &header, std::string_view payload,
               std::chrono::milliseconds limit);
    /// Reads the payload of an outgoing message from the caller's stream. If the stream has fewer than
    /// `contentLength` bytes, disposes the client and returns `std::nullopt`.
    std::optional<std::string> ReadOutgoingPayload(std::int64_t contentLength, ByteStream *stream,
                                                   SendMode sendMode);
    /// Disposes the client after a failed write, because it is unknown how much the server has received.
    void DisposeAfterError(const ConnectionPointer &connection, std::exception_ptr error, SendMode sendMode);

    template<class Data>
    void Raise(const FramedTcpClientEvents::ClientEvent<Data> &event, const Data &data)
    {
        if (state == State::Active)
            event.Handle(*this, data);
    }
    void Log(Severity severity, const std::string &text) const;

    const Mode mode;
    const std::string serverIp;
    const int serverPort;
    const std::string address = serverIp + ':' + std::to_string(serverPort);
    const Certificate certificate;
    const TlsVersion tlsVersion;
    std::atomic<State> state = State::Active;

    mutable std::mutex mutex; // guards connection and statistics
    ConnectionPointer connection;
    std::shared_ptr<FramedTcpStatistics> statistics = std::make_shared<FramedTcpStatistics>();
};
