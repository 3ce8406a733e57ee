#include "transport/FramedTcpClient.h"

#include <boost/asio/co_spawn.hpp>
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
using namespace std::chrono_literals;

namespace
{
/// How long a goodbye may take when the other side has stopped reading.
constexpr auto NoticeLimit = 500ms;

/// A look-up cannot be called off. So it has a thread of its own, which is left behind when it takes too
/// long.
std::future<std::vector<tcp::endpoint>> LookUp(const std::string &host, int port)
{
    std::packaged_task<std::vector<tcp::endpoint>()> task([host, port] {
        asio::io_context context;
        std::vector<tcp::endpoint> addresses;
        for (const auto &result : tcp::resolver(context).resolve(host, std::to_string(port)))
            addresses.push_back(result);
        return addresses;
    });
    auto addresses = task.get_future();
    std::thread(std::move(task)).detach();
    return addresses;
}

bool CarriesPayload(const FrameMessage &frame)
{
    switch (frame.Status) {
    case MessageStatus::AuthRequired:
    case MessageStatus::AuthSuccess:
    case MessageStatus::AuthFailure:
    case MessageStatus::Removed:
    case MessageStatus::Shutdown:
    case MessageStatus::Timeout:
        return false;
    default:
        return true;
    }
}
} // namespace

template<class Data>
void FramedTcpClient::Raise(const FramedTcpClientEvents::ClientEvent<Data> &event, const Data &data)
{
    if (!isDisposed)
        event.Handle(*this, data);
}

FramedTcpClient::FramedTcpClient(std::string serverIp, int serverPort)
    : serverIp(std::move(serverIp)), serverPort(serverPort)
{
    Require(!this->serverIp.empty(), "serverIp is missing.");
    if (serverPort < 0)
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
    if (isDisposed)
        return nullptr;
    if (link && !link->IsClosed())
        throw InvalidOperationError("Already connected to the server.");
    if (!Events.IsUsingMessages() && !Events.IsUsingStreams())
        throw InvalidOperationError(
            "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");
    statistics = std::make_shared<FramedTcpStatistics>();
    link = std::make_shared<Connection>(statistics, [self = weak_from_this()](std::exception_ptr error) {
        const auto client = self.lock();
        return client && client->GiveUp(error, Sending::Async);
    });
    return link;
}

void FramedTcpClient::Connect()
{
    const auto self = shared_from_this();
    const auto link = NewLink();
    if (!link)
        return;
    Log(Severity::Info, (mode == Mode::Ssl ? "connecting with SSL to " : "connecting to ") + address);
    try {
        Open(link);
    } catch (const std::exception &error) {
        link->Close();
        if (isDisposed)
            return;
        Log(Severity::Error, std::string("exception encountered: ") + error.what());
        Raise(Events.ExceptionEncountered, {std::current_exception()});
        throw;
    }
    if (!link->Open())
        return;
    Receive(link);
    WatchSilence(link);
    Raise(Events.ServerConnected, {});
    Log(Severity::Info, "connected to " + address);
}

void FramedTcpClient::Open(const Link &link)
{
    const auto deadline =
        std::chrono::steady_clock::now() + std::chrono::seconds(Settings.ConnectTimeoutSeconds);
    const auto inTime = [&](auto result) {
        if (result.wait_until(deadline) == std::future_status::ready)
            return result.get();
        Log(Severity::Error, "timeout connecting to " + address);
        throw TimeoutError("Timeout connecting to " + address);
    };
    const auto addresses = inTime(LookUp(serverIp, serverPort));
    inTime(asio::co_spawn(Network::Io(), link->Connect(addresses, Settings.LocalPort, Settings.NoDelay),
                          asio::use_future));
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
    if (sendNotice) {
        FrameMessage notice;
        notice.Status = MessageStatus::Shutdown;
        Write(link, notice, {}, NoticeLimit);
    }
    link->Close();
    Log(Severity::Info, "disconnected from " + address);
}

void FramedTcpClient::Dispose()
{
    if (isDisposed)
        return;
    Log(Severity::Info, "disposing");
    if (const auto open = OpenLink())
        End(open, true);
    Link last;
    {
        const std::lock_guard lock(mutex);
        isDisposed = true;
        last.swap(link);
    }
    if (last)
        last->Close();
}

void FramedTcpClient::WatchSilence(const Link &link)
{
    const std::chrono::milliseconds interval(Settings.IdleServerEvaluationIntervalMs);
    Network::RunAfter(interval, [self = weak_from_this(), watched = std::weak_ptr(link)] {
        const auto client = self.lock();
        const auto link = watched.lock();
        if (!client || !link || !link->IsOpen())
            return;
        const std::chrono::milliseconds limit(client->Settings.IdleServerTimeoutMs);
        if (limit == 0ms || std::chrono::steady_clock::now() <= client->lastActivity.load() + limit)
            return client->WatchSilence(link);
        client->Log(Severity::Warn, "disconnecting from " + client->address + " due to timeout");
        link->EndedFor = DisconnectReason::Timeout;
        client->End(link, true);
    });
}

void FramedTcpClient::Receive(const Link &link)
{
    lastActivity = std::chrono::steady_clock::now();
    auto reason = DisconnectReason::Normal;
    try {
        while (link->IsOpen()) {
            const auto *frame = link->Reader().Next(Settings.MaxHeaderSize, CarriesPayload);
            if (!frame)
                return link->Receive([self = weak_from_this(), link] {
                    if (const auto client = self.lock())
                        client->Receive(link);
                });
            if (const auto end = HandleFrame(link, *frame)) {
                reason = *end;
                break;
            }
        }
    } catch (...) {
        const auto error = std::current_exception();
        const auto [severity, text] = FrameCommon::DescribeReceiveError(error, address);
        Log(severity, text);
        Raise(Events.ExceptionEncountered, {error});
    }
    link->Close();
    if (link->EndedFor == DisconnectReason::Timeout)
        reason = DisconnectReason::Timeout;
    Log(Severity::Debug, "data receiver terminated for " + address);
    Raise(Events.ServerDisconnected, {{}, reason});
}

std::optional<DisconnectReason> FramedTcpClient::HandleFrame(const Link &link, const FrameMessage &frame)
{
    switch (frame.Status) {
    case MessageStatus::Removed:
        Log(Severity::Info, "disconnect due to server-side removal");
        return DisconnectReason::Removed;
    case MessageStatus::Shutdown:
        Log(Severity::Info, "disconnect due to server shutdown");
        return DisconnectReason::Shutdown;
    case MessageStatus::Timeout:
        Log(Severity::Info, "disconnect due to timeout");
        return DisconnectReason::Timeout;
    case MessageStatus::AuthFailure:
        Log(Severity::Error, "authentication failed");
        Network::Run([self = shared_from_this()] { self->Raise(self->Events.AuthenticationFailure, {}); });
        return DisconnectReason::AuthFailure;
    case MessageStatus::AuthSuccess:
        Log(Severity::Debug, "authentication successful");
        Network::Run([self = shared_from_this()] { self->Raise(self->Events.AuthenticationSucceeded, {}); });
        return {};
    case MessageStatus::AuthRequired:
        Log(Severity::Info, "authentication required by server; please authenticate using pre-shared key");
        if (const auto key = Callbacks.HandleAuthenticationRequested(); !key.empty())
            Authenticate(key);
        return {};
    default:
        if (!HandleData(link, frame))
            return DisconnectReason::Normal;
        link->Statistics->CountReceived(1, frame.ContentLength);
        return {};
    }
}

bool FramedTcpClient::HandleData(const Link &link, const FrameMessage &frame)
{
    if (frame.SyncRequest) {
        HandleSyncRequest(link, frame);
    } else if (frame.SyncResponse) {
        HandleSyncResponse(frame);
    } else if (Events.IsUsingMessages()) {
        Raise(Events.MessageReceived,
              {{}, {}, FrameCommon::ReadMessageData(frame, Settings.StreamBufferSize)});
    } else if (Events.IsUsingStreams()) {
        HandleStream(frame);
    } else {
        Log(Severity::Error, "event handler not set for either MessageReceived or StreamReceived");
        return false;
    }
    return true;
}

void FramedTcpClient::HandleSyncRequest(const Link &link, const FrameMessage &frame)
{
    Log(Severity::Debug, "synchronous request received: " + frame.ConversationGuid.ToText());
    const auto expiration = FrameCommon::GetExpirationTimestamp(frame);
    const auto request = FrameCommon::ReadSyncRequest(frame, {}, Settings.StreamBufferSize);
    if (DateTime::SystemNow() >= expiration)
        return Log(Severity::Debug, "expired synchronous request received and discarded");
    Network::Run([self = shared_from_this(), link, request] {
        if (const auto answer = self->Callbacks.HandleSyncRequestReceived(request))
            self->Write(link, FrameMessageBuilder::ConstructAnswer(request, *answer),
                        answer->Data.value_or(""));
    });
}

void FramedTcpClient::HandleSyncResponse(const FrameMessage &frame)
{
    Log(Severity::Debug, "synchronous response received: " + frame.ConversationGuid.ToText());
    const auto response = FrameCommon::ReadSyncResponse(frame, Settings.StreamBufferSize);
    if (DateTime::SystemNow() < response.ExpirationUtc)
        syncResponseReceived(response);
    else
        Log(Severity::Debug, "expired synchronous response received and discarded");
}

void FramedTcpClient::HandleStream(const FrameMessage &frame)
{
    const auto length = frame.ContentLength;
    if (length >= Settings.MaxProxiedStreamSize) {
        const auto stream = std::make_shared<FrameStream>(length, frame.DataStream);
        return Raise(Events.StreamReceived, {{}, {}, length, stream});
    }
    const auto stream = std::make_shared<MemoryStream>(
        FrameCommon::ReadFromStream(*frame.DataStream, length, Settings.StreamBufferSize));
    Network::Run([self = shared_from_this(), length, stream] {
        self->Raise(self->Events.StreamReceived, {{}, {}, length, stream});
    });
}

std::shared_future<bool>
FramedTcpClient::SendAsync(std::string_view data, std::optional<MetadataMap> metadata, std::stop_token token)
{
    const auto link = OpenLink();
    if (!link || token.stop_requested())
        return FrameCommon::Result(false);
    return link->SendAsync(FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data, token);
}

std::shared_future<bool> FramedTcpClient::SendAsync(std::int64_t contentLength,
                                                    std::shared_ptr<ByteStream> stream,
                                                    std::optional<MetadataMap> metadata,
                                                    std::stop_token token)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    return data ? SendAsync(*data, std::move(metadata), token)
                : FrameCommon::Result(
                      GiveUp(std::make_exception_ptr(FrameCommon::SourceRanDry()), Sending::Async));
}

bool FramedTcpClient::Send(std::string_view data, std::optional<MetadataMap> metadata)
{
    const auto link = OpenLink();
    return link && Write(link, FrameMessageBuilder::ConstructNew(data, std::move(metadata)), data);
}

bool FramedTcpClient::Send(std::int64_t contentLength, std::shared_ptr<ByteStream> stream,
                           std::optional<MetadataMap> metadata)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    return data ? Send(*data, std::move(metadata))
                : GiveUp(std::make_exception_ptr(FrameCommon::SourceRanDry()), Sending::Blocking);
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::string_view data,
                                          std::optional<MetadataMap> metadata)
{
    Require(timeoutMs >= 1000, "Timeout milliseconds must be 1000 or greater.");
    const auto link = OpenLink();
    if (!link)
        throw InvalidOperationError("Client is not connected to the server.");
    const std::chrono::milliseconds limit(timeoutMs);
    const auto question = FrameMessageBuilder::ConstructQuestion(data, std::move(metadata), limit);
    PendingAnswer answer(syncResponseReceived, question.ConversationGuid);
    try {
        link->Send(question, data);
    } catch (const IoError &) {
        GiveUp(std::current_exception(), Sending::Asking);
        throw;
    }
    Log(Severity::Debug, "synchronous request sent: " + question.ConversationGuid.ToText());
    try {
        return answer.Wait(limit);
    } catch (const TimeoutError &) {
        Log(Severity::Error, "synchronous response not received within the timeout window");
        throw;
    }
}

SyncResponse FramedTcpClient::SendAndWait(int timeoutMs, std::int64_t contentLength,
                                          std::shared_ptr<ByteStream> stream,
                                          std::optional<MetadataMap> metadata)
{
    const auto data = FrameCommon::ReadSource(stream.get(), contentLength, Settings.StreamBufferSize);
    if (data)
        return SendAndWait(timeoutMs, *data, std::move(metadata));
    GiveUp(std::make_exception_ptr(FrameCommon::SourceRanDry()), Sending::Asking);
    throw FrameCommon::SourceRanDry();
}

void FramedTcpClient::Authenticate(std::string_view presharedKey)
{
    Require(!presharedKey.empty(), "presharedKey is missing.");
    Require(presharedKey.size() == 16, "Preshared key length must be 16 bytes.");
    FrameMessage message;
    message.Status = MessageStatus::AuthRequested;
    message.SetPresharedKey(presharedKey);
    if (const auto link = OpenLink())
        Write(link, message, {});
}

bool FramedTcpClient::Write(const Link &link, const FrameMessage &header, std::string_view payload,
                            std::chrono::milliseconds limit)
{
    try {
        link->Send(header, payload, limit);
        return true;
    } catch (const IoError &) {
        return GiveUp(std::current_exception(), Sending::Blocking);
    } catch (const std::runtime_error &) {
        return false; // closed by ourselves, or out of patience
    }
}

bool FramedTcpClient::GiveUp(std::exception_ptr error, Sending sending)
{
    const auto link = OpenLink();
    if (!link)
        return false;
    const auto text = ExceptionEventArgs{error}.Message();
    Log(Severity::Error, "failed to write message to " + address +
                             (sending == Sending::Async ? ":\n" + text + '\n' : ": " + text));
    if (sending == Sending::Blocking)
        Raise(Events.ExceptionEncountered, {error});
    link->Close();
    Dispose();
    return false;
}

void FramedTcpClient::Log(Severity severity, const std::string &text) const
{
    if (!isDisposed && Settings.Logger)
        Settings.Logger(severity, "[FramedTcpClient] " + text);
}
