#include <iostream>

#include "tests/MemoryInUse.h"
#include "tests/transport/ConnectionTest.h"

namespace
{
enum class Side { Client, Server };

/// Tests what client and server have in common. The test simulates the remote side and writes the bytes
/// itself.
class EitherSide : public ConnectionTest, public testing::WithParamInterface<Side>
{
protected:
    bool IsClient() const { return GetParam() == Side::Client; }
    Reports &Reported() { return IsClient() ? atClient : atServer; }
    FramedTcpSettings &Settings()
    {
        return IsClient() ? static_cast<FramedTcpSettings &>(client->Settings) : server->Settings;
    }

    RemoteSocket Open()
    {
        if (IsClient()) {
            const auto listener = RemoteSocket::ListeningOn(port);
            client->Connect();
            return listener.Accept();
        }
        if (!server->IsListening())
            server->Start();
        auto remote = RemoteSocket::ConnectTo(port);
        peer = atServer.Connected.Take().value()->Guid;
        return remote;
    }
    template<class... Args>
    std::shared_future<bool> SendAsync(Args... args)
    {
        return IsClient() ? client->SendAsync(args...) : server->SendAsync(peer, args...);
    }
    SyncResponse SendSyncRequest(int timeoutMs)
    {
        return IsClient() ? client->SendAndWait(timeoutMs, "?") : server->SendAndWait(timeoutMs, peer, "?");
    }
    void SetSyncResponse(std::function<std::optional<SyncResponse>(const SyncRequest &)> response)
    {
        client->Callbacks.SyncRequestReceived = server->Callbacks.SyncRequestReceived = response;
    }
    template<class Handler>
    Subscription OnMessage(Handler handler)
    {
        return IsClient() ? client->Events.MessageReceived.Subscribe(handler)
                          : server->Events.MessageReceived.Subscribe(handler);
    }

    Guid peer;
};

Frame SyncRequestFrame(std::string text, int secondsToLive = 60)
{
    return {.Payload = text, .Request = true, .Expiration = LeapDay + secondsToLive * TicksPerSecond};
}

Frame SyncResponseFrame(const ReceivedFrame &request, std::string text,
                        std::int64_t expiration = DateTime::MaxTicks)
{
    return {
        .Payload = text, .Response = true, .Expiration = expiration, .Conversation = request.Conversation()};
}
} // namespace

INSTANTIATE_TEST_SUITE_P(, EitherSide, testing::Values(Side::Client, Side::Server),
                         [](const auto &side) { return side.param == Side::Client ? "Client" : "Server"; });

TEST_P(EitherSide, WritesFramesInTheExpectedFormat)
{
    const auto remote = Open();
    EXPECT_TRUE(SendAsync("").get());
    EXPECT_EQ(remote.Read(43).substr(0, 19), Hex("27000000 00 0000000000000000 00000000 00 00"));
    SendAsync("{}", MetadataMap{{"stays", "here"}});
    SendAsync(3, std::make_shared<MemoryStream>("abcdef"));
    const auto withMetadata = remote.Read(), fromStream = remote.Read();
    EXPECT_EQ(withMetadata.Flags(), 2);
    EXPECT_EQ(withMetadata.Payload, "{}");
    EXPECT_EQ(fromStream.Payload, "abc");
    EXPECT_NE(fromStream.Conversation(), withMetadata.Conversation());
    EXPECT_TRUE(remote.StaysSilent());
}

TEST_P(EitherSide, TreatsOtherStatusesAsMessages)
{
    const auto remote = Open();
    for (const int status : {0, 1, 2, 4, 9, 11, 77, -1}) {
        remote.Write(Frame{.Payload = std::to_string(status), .Status = status});
        EXPECT_EQ(Reported().Received.Take(), std::to_string(status));
    }
    remote.Write(Frame{.Payload = std::string(100000, 'x')});
    EXPECT_EQ(Reported().Received.Take(), std::string(100000, 'x'));
}

TEST_P(EitherSide, DisconnectsOnceAfterAnInvalidFrame)
{
    const std::string cases[] = {
        Hex("00000000"),
        Hex("ffffffff"),
        Hex("01400000"),
        Hex("03000000 000000"),
        Frame{.Length = -1}.Bytes(),
        Frame{.Length = 100001}.Bytes(),
        Frame{.Timestamp = -1}.Bytes(),
        Frame{.Request = true}.Bytes(),
        Frame{.Response = true}.Bytes(),
        Frame{.Request = true, .Timestamp = 0, .Expiration = DateTime::MaxTicks}.Bytes(),
    };
    for (const auto &bytes : cases) {
        SCOPED_TRACE(&bytes - cases);
        const auto remote = Open();
        remote.Write(Frame{.Payload = "before"}.Bytes() + bytes + Frame{.Payload = "after"}.Bytes());
        EXPECT_EQ(Reported().Received.Take(), "before");
        EXPECT_TRUE(Reported().Errors.Take());
        EXPECT_EQ(Reported().Disconnected.Take(), DisconnectReason::Normal);
        EXPECT_TRUE(remote.WaitForEnd());
    }
    EXPECT_TRUE(Reported().Received.StaysEmpty());
    EXPECT_FALSE(Reported().Errors.Take(0ms) || Reported().Disconnected.Take(0ms));
}

TEST_P(EitherSide, ReportsAnIncompleteMessage)
{
    const auto remote = Open();
    remote.Write(Frame{.Payload = "abc", .Length = 5});
    remote.StopWriting();
    EXPECT_EQ(Reported().Received.Take(), Reports::Incomplete);
    EXPECT_EQ(Reported().Errors.Take(), "End of stream reached.");
    EXPECT_EQ(Reported().Disconnected.Take(), DisconnectReason::Normal);
}

TEST_P(EitherSide, ReadsTheNextMessageAfterTheHandlersHaveEnded)
{
    const Inbox<bool> canContinue;
    const auto slow = OnMessage([canContinue](auto &, auto &message) {
        if (message.Data == "first" && canContinue.Take())
            throw std::runtime_error("broken");
    });
    const Inbox<std::string> last;
    const auto third = OnMessage([last](auto &, auto &message) { last.Put(*message.Data); });
    const auto remote = Open();
    remote.Write(Frame{.Payload = "first"}.Bytes() + Frame{.Payload = "second"}.Bytes());
    EXPECT_EQ(Reported().Received.Take(), "first");
    EXPECT_TRUE(Reported().Received.StaysEmpty());
    canContinue.Put(true);
    EXPECT_EQ(last.Take(), "second");
    EXPECT_TRUE(Reported().Log.Receives("Event handler exception in MessageReceived: \nbroken"));
}

TEST_P(EitherSide, StopsReadingWhileTooManyMessagesAreUnprocessed)
{
    struct Unprocessed {
        std::mutex mutex;
        std::vector<std::pair<char, Backlog::Entry>> messages;
    };
    const auto unprocessed = std::make_shared<Unprocessed>();
    const auto subscription = OnMessage([unprocessed](auto &, auto &message) {
        const std::lock_guard lock(unprocessed->mutex);
        unprocessed->messages.emplace_back(message.Data->front(), message.KeepInBacklog());
    });
    const auto takeUnprocessed = [&] {
        const std::lock_guard lock(unprocessed->mutex);
        return std::exchange(unprocessed->messages, {});
    };
    const auto remote = Open();
    std::string sent, received;
    for (char sign = '0'; sign < '@'; ++sign) {
        remote.Write(Frame{.Payload = std::string(100'000, sign)});
        sent += sign;
    }
    std::this_thread::sleep_for(QuietPeriod);
    auto first = takeUnprocessed();
    EXPECT_EQ(first.size(), 11u) << "1 MB of messages, and one more that exceeds the limit";
    std::this_thread::sleep_for(QuietPeriod);
    EXPECT_TRUE(takeUnprocessed().empty());

    while (!first.empty()) {
        for (const auto &message : std::exchange(first, {}))
            received += message.first;
        EXPECT_TRUE(received == sent || Eventually([&] { return !(first = takeUnprocessed()).empty(); }));
    }
    EXPECT_EQ(received, sent);
}

TEST_P(EitherSide, AnswersSyncRequestsThatHaveNotExpired)
{
    SetSyncResponse([](const SyncRequest &request) -> std::optional<SyncResponse> {
        if (request.Data == "fails")
            throw std::runtime_error("broken");
        return request.Data == "ignored" ? std::nullopt : std::optional(SyncResponse(request, "active"));
    });
    const auto remote = Open();
    for (const auto &request : {SyncRequestFrame("expired", -1), SyncRequestFrame("fails"),
                                SyncRequestFrame("ignored"), SyncRequestFrame("?")})
        remote.Write(request);
    const auto response = remote.Read();
    EXPECT_EQ(response.Header.substr(0, 15), Hex("06 0600000000000000 00000000 00 01"));
    EXPECT_EQ(response.Header.substr(23),
              LittleEndian(*SyncRequestFrame("").Expiration, 8) + Frame().Conversation);
    EXPECT_EQ(response.Payload, "active");
    EXPECT_TRUE(remote.StaysSilent());
    EXPECT_FALSE(Reported().Received.Take(0ms));
}

TEST_P(EitherSide, ContinuesIfTheRemoteSideNeverReadsResponses)
{
    SetSyncResponse(
        [](const SyncRequest &request) { return SyncResponse(request, std::string(100000, 'x')); });
    const auto remote = Open();
    for (size_t responseBytes = 0; responseBytes < MoreThanBuffered; responseBytes += 100000)
        remote.Write(SyncRequestFrame("?"));
    std::this_thread::sleep_for(QuietPeriod);
    remote.Write(Frame{.Payload = "still there"});
    EXPECT_EQ(Reported().Received.Take(), "still there");
}

TEST_P(EitherSide, DisconnectsIfTooManyResponsesAreUnread)
{
    SetSyncResponse([](const SyncRequest &request) {
        return SyncResponse(request, request.Data == "large" ? std::string(100000, 'x') : "active");
    });
    // Disables the log, because the test stores all log lines, which would need more memory than the
    // responses.
    Settings().Logger = {};
    // Tests a few large responses, and many small ones, for which the overhead needs more memory than the
    // content.
    for (const auto &[kind, requests] : {std::pair{"large", 1000}, {"small", 400'000}}) {
        SCOPED_TRACE(kind);
        const auto remote = Open();
        const auto request = SyncRequestFrame(kind).Bytes();
        std::string flood;
        for (int i = 0; i < requests; ++i)
            flood += request;
        const auto before = std::int64_t(MemoryInUse());
        const auto sending = std::async(std::launch::async, [&] {
            try {
                remote.Write(flood);
            } catch (const std::runtime_error &) {
                // the connection was closed before all requests were written
            }
        });
        std::int64_t maxMemory = 0;
        std::optional<DisconnectReason> disconnectReason;
        // Writing all requests may take long on a slow computer, so this loop has no time limit.
        while (!disconnectReason && sending.wait_for(0s) != std::future_status::ready) {
            maxMemory = std::max(maxMemory, std::int64_t(MemoryInUse()) - before);
            disconnectReason = Reported().Disconnected.Take(2ms);
        }
        EXPECT_EQ(disconnectReason ? disconnectReason : Reported().Disconnected.Take(2min),
                  DisconnectReason::Normal);
        EXPECT_LT(maxMemory, 50 << 20);
        std::cout << "Maximum memory: " << maxMemory / 1000 << " KB\n";
        sending.wait();
        EXPECT_TRUE(remote.WaitForEnd());
    }
}

TEST_P(EitherSide, AnswersAnyNumberOfRequestsIfTheyAreRead)
{
    const std::string large(100000, 'x');
    SetSyncResponse([large](const SyncRequest &request) { return SyncResponse(request, large); });
    const auto remote = Open();
    for (size_t responseBytes = 0; responseBytes < 2 * MoreThanBuffered; responseBytes += large.size()) {
        remote.Write(SyncRequestFrame(large));
        ASSERT_EQ(remote.Read().Payload.size(), large.size());
    }
}

TEST_P(EitherSide, WaitsForTheResponseToItsOwnRequest)
{
    const auto remote = Open();
    auto response = std::async([&] { return SendSyncRequest(20000); });
    const auto request = remote.Read();
    EXPECT_EQ(request.Header.substr(0, 15), Hex("04 0100000000000000 00000000 01 00"));
    remote.Write(Frame{.Payload = "another's", .Response = true, .Expiration = DateTime::MaxTicks});
    remote.Write(SyncResponseFrame(request, "expired", LeapDay));
    remote.Write(SyncResponseFrame(request, "ours"));
    EXPECT_EQ(response.get().Data, "ours");
}

TEST_P(EitherSide, ThrowsIfNoResponseArrives)
{
    const auto timeoutMessage =
        "A response to a synchronous request was not received within the timeout window.";
    auto remote = Open();
    EXPECT_ERROR(SendSyncRequest(999), std::invalid_argument,
                 "Timeout milliseconds must be 1000 or greater.");
    EXPECT_THROW(SendSyncRequest(1000), TimeoutError);
    remote.Write(SyncResponseFrame(remote.Read(), "late"));

    auto sending = std::async([&] { return Thrown<TimeoutError>([&] { SendSyncRequest(3'600'000); }); });
    remote.Read();
    remote.Close();
    EXPECT_EQ(sending.get(), timeoutMessage);
    EXPECT_FALSE(Reported().Received.Take(0ms));
}

TEST_P(EitherSide, RaisesStreamReceivedWithoutMessageHandlers)
{
    const Inbox<std::string> streams;
    const auto readStart = [streams](auto &, const StreamReceivedEventArgs &event) {
        std::string start(2, ' ');
        event.DataStream->Read(start);
        streams.Put(start + std::to_string(event.ContentLength));
    };
    auto subscription = IsClient() ? client->Events.StreamReceived.Subscribe(readStart)
                                   : server->Events.StreamReceived.Subscribe(readStart);
    Reported().MessageSubscription = {};
    Settings().MaxProxiedStreamSize = 5;
    const auto remote = Open();
    remote.Write(Frame{.Payload = "not copied"}.Bytes() + Frame{.Payload = "copy"}.Bytes());
    EXPECT_EQ(streams.Take(), "no10");
    EXPECT_EQ(streams.Take(), "co4");

    subscription = {};
    remote.Write(Frame{.Payload = "for nobody"});
    EXPECT_EQ(Reported().Disconnected.Take(), DisconnectReason::Normal);
}

TEST_P(EitherSide, CancelsAQueuedFrameWithoutDisconnecting)
{
    const auto remote = Open();
    SendAsync(std::string(MoreThanBuffered, 'x'));
    std::stop_source stop;
    const auto cancelled = SendAsync("called off", std::nullopt, stop.get_token());
    const auto next = SendAsync("next");
    stop.request_stop();
    if (IsClient())
        EXPECT_FALSE(cancelled.get());
    else
        EXPECT_THROW(cancelled.get(), CancelledError);
    EXPECT_EQ(remote.Read().Payload.size(), MoreThanBuffered);
    EXPECT_EQ(remote.Read().Payload, "next");
    EXPECT_TRUE(next.get());
}

TEST_P(EitherSide, DisconnectsIfAStreamIsTooShort)
{
    const auto remote = Open();
    EXPECT_ERROR(SendAsync(-1, nullptr), std::invalid_argument, "Content length must be zero or greater.");
    EXPECT_ERROR(SendAsync(1, nullptr), std::invalid_argument, "Cannot read from supplied stream.");
    EXPECT_FALSE(SendAsync(5, std::make_shared<MemoryStream>("abc")).get());
    EXPECT_TRUE(remote.WaitForEnd());
}

TEST_P(EitherSide, DisconnectsQuicklyIfTheRemoteSideDoesNotRead)
{
    const auto remote = Open();
    const auto blocked = SendAsync(std::string(MoreThanBuffered, 'x')), waiting = SendAsync("behind it");
    IsClient() ? client->Disconnect() : server->DisconnectClient(peer);
    EXPECT_FALSE(blocked.get());
    EXPECT_FALSE(waiting.get());
    EXPECT_EQ(Reported().Disconnected.Take(),
              IsClient() ? DisconnectReason::Normal : DisconnectReason::Removed);
}
