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

/// A framed connection to a server.
///
/// Make it with std::make_shared: a handler that is still running keeps it alive, so it may be let go at any
/// time, also by its own handlers. Handlers run on network threads and hand their work to the main thread.
class FramedTcpClient : public std::enable_shared_from_this<FramedTcpClient>
{
public:
    FramedTcpClient(std::string serverIp, int serverPort);
    /// With TLS. Without a file the client has no certificate of its own.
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
    /// Counts from the last Connect on.
    std::shared_ptr<const FramedTcpStatistics> Statistics() const;

    /// Returns when connected. Throws when that fails or takes longer than the settings allow.
    void Connect();
    /// Throws when not connected. With notice, the server learns that we mean it.
    void Disconnect(bool sendNotice = true);
    /// Ends the connection for good. Nothing is raised or logged afterwards.
    void Dispose();

    /// Sends one message and returns at once. The result is true when it is on its way; a client whose
    /// message could not be written is disposed.
    std::shared_future<bool> SendAsync(std::string_view data, std::optional<MetadataMap> metadata = {},
                                       std::stop_token token = {});
    std::shared_future<bool> SendAsync(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                                       std::optional<MetadataMap> metadata = {}, std::stop_token token = {});
    /// What is sent while one of these lives leaves in one piece afterwards, or before a message that
    /// somebody waits for. Null when not connected.
    std::shared_ptr<void> Hold();
    /// Sends one message and waits until it is on its way.
    bool Send(std::string_view data, std::optional<MetadataMap> metadata = {});
    bool Send(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
              std::optional<MetadataMap> metadata = {});
    /// Asks the server and waits for the answer. Throws when none comes in time. Not for handlers of
    /// MessageReceived: the answer is read after they have returned.
    SyncResponse SendAndWait(int timeoutMs, std::string_view data, std::optional<MetadataMap> metadata = {});
    SyncResponse SendAndWait(int timeoutMs, std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                             std::optional<MetadataMap> metadata = {});
    /// Presents the key of 16 characters that the server has asked for.
    void Authenticate(std::string_view presharedKey);

private:
    friend class Receiver<FramedTcpClient>;
    friend class ClientSideReceiver;

    using ConnectionPointer = std::shared_ptr<Connection>;
    using Deadline = std::chrono::steady_clock::time_point;
    enum class Sending { Async, Blocking, Asking };
    /// While it is being disposed a client still logs, but raises nothing.
    enum class Life { InUse, Disposing, Disposed };

    FramedTcpClient(Mode mode, std::string serverIp, int serverPort, Certificate certificate,
                    TlsVersion tlsVersion);

    /// Null when there is none that is open.
    ConnectionPointer OpenConnection() const;
    /// Null when the client has been disposed.
    ConnectionPointer NewConnection();
    void Reach(const ConnectionPointer &connection, Deadline deadline);
    void Secure(const ConnectionPointer &connection, Deadline deadline);
    template<class Result>
    Result InTime(std::future<Result> result, Deadline deadline) const;
    void WatchSilence(const ConnectionPointer &connection);
    void End(const ConnectionPointer &connection, bool sendNotice);

    // With the ways to send, in FramedTcpClientSending.cpp
    bool Write(const ConnectionPointer &connection, const FrameMessage &header, std::string_view payload,
               std::chrono::milliseconds limit);
    /// Nothing when the stream has less than announced, which counts as a failed write.
    std::optional<std::string> ReadSource(std::int64_t contentLength, ByteStream *stream, Sending sending);
    /// After a failed write nobody knows what the server has got, so the client ends.
    void GiveUp(const ConnectionPointer &connection, std::exception_ptr error, Sending sending);

    template<class Data>
    void Raise(const FramedTcpClientEvents::ClientEvent<Data> &event, const Data &data)
    {
        if (life == Life::InUse)
            event.Handle(*this, data);
    }
    void Log(Severity severity, const std::string &text) const;

    const Mode mode;
    const std::string serverIp;
    const int serverPort;
    const std::string address = serverIp + ':' + std::to_string(serverPort);
    const Certificate certificate;
    const TlsVersion tlsVersion;
    std::atomic<Life> life = Life::InUse;

    mutable std::mutex mutex; // guards what follows
    ConnectionPointer connection;
    std::shared_ptr<FramedTcpStatistics> statistics = std::make_shared<FramedTcpStatistics>();
};
