#include "tests/ReservedPort.h"
#include "tests/transport/ConnectionTest.h"
#include "transport/Network.h"

namespace
{
/// Tests the client with a server socket that the test controls.
class FramedTcpClientTest : public ConnectionTest
{
protected:
    RemoteSocket Open()
    {
        client->Connect();
        return listener.Accept();
    }
    /// Resets the connection while the client's message handler is blocked. The client then notices the lost
    /// connection by a failed write, and not by reading.
    void ResetWhileHandlerIsBusy(RemoteSocket &remote)
    {
        blockingHandler = client->Events.MessageReceived.Subscribe(
            [canContinue = canContinue](auto &, auto &) { canContinue.Take(); });
        remote.Write(Frame());
        atClient.Received.Take();
        remote.Reset();
    }

    RemoteSocket listener = RemoteSocket::ListeningOn(port);
    Inbox<bool> canContinue;
    Subscription blockingHandler;
};
} // namespace

TEST_F(FramedTcpClientTest, RejectsCallsInTheWrongState)
{
    EXPECT_ERROR(client->Disconnect(), InvalidOperationError, "Not connected to the server.");
    EXPECT_ERROR(client->SendAndWait(1000, ""), InvalidOperationError,
                 "Client is not connected to the server.");
    EXPECT_FALSE(client->Send("lost") || client->SendAsync("lost").get());
    const auto remote = Open();
    EXPECT_TRUE(atClient.Connected.Take(0ms));
    EXPECT_ERROR(client->Connect(), InvalidOperationError, "Already connected to the server.");
    EXPECT_TRUE(client->Connected());
}

TEST_F(FramedTcpClientTest, DoesNotConnectWithoutMessageHandlers)
{
    atClient.MessageSubscription = {};
    Network::CallOnSockets([] {});
    const int files = OpenFileCount();
    EXPECT_ERROR(client->Connect(), InvalidOperationError,
                 "One of either 'MessageReceived' or 'StreamReceived' events must first be set.");
    EXPECT_LE(OpenFileCount(), files);
    EXPECT_TRUE(listener.StaysSilent());
}

TEST_F(FramedTcpClientTest, ConnectsToAHostNameFromTheGivenPort)
{
    // Tries several ports, because another program may take a port before the client uses it.
    for (int triesLeft = 20;; --triesLeft) {
        Use(std::make_shared<FramedTcpClient>("localhost", port));
        const int localPort = ReservedPort();
        client->Settings.LocalPort = localPort;
        try {
            EXPECT_EQ(Open().PeerPort(), localPort);
            return;
        } catch (const IoError &error) {
            ASSERT_GT(triesLeft, 0) << error.what();
        }
    }
}

TEST_F(FramedTcpClientTest, ReportsARefusedConnection)
{
    listener.Close();
    EXPECT_ERROR(client->Connect(), IoError, "Connection refused");
    EXPECT_EQ(atClient.Errors.Take(0ms), "Connection refused");
    EXPECT_FALSE(client->Connected() || atClient.Connected.Take(0ms));
}

TEST_F(FramedTcpClientTest, ThrowsAfterTheConnectTimeout)
{
    // The listener never accepts the connection, so the TLS handshake gets no response.
    Use(std::make_shared<FramedTcpClient>("127.0.0.1", port, "", ""));
    client->Settings.ConnectTimeoutSeconds = 1;
    EXPECT_ERROR(client->Connect(), TimeoutError, "Timeout connecting to " + address);
    EXPECT_EQ(atClient.Errors.Take(0ms), "Timeout connecting to " + address);
}

TEST_F(FramedTcpClientTest, StopsConnectingSilentlyWhenDisposed)
{
    Use(std::make_shared<FramedTcpClient>("127.0.0.1", port, "", ""));
    auto attempt = std::async([&] { client->Connect(); });
    const auto remote = listener.Accept();
    client->Dispose();
    EXPECT_NO_THROW(attempt.get());
    EXPECT_TRUE(remote.WaitForEnd());
    EXPECT_FALSE(client->Connected() || atClient.Connected.Take(0ms) || atClient.Errors.Take(0ms));
}

TEST_F(FramedTcpClientTest, CanReconnectAfterTheServerHasDisconnectedIt)
{
    const std::pair<int, DisconnectReason> cases[] = {{6, DisconnectReason::AuthFailure},
                                                      {7, DisconnectReason::Removed},
                                                      {8, DisconnectReason::Shutdown},
                                                      {10, DisconnectReason::Timeout}};
    for (const auto &[status, reason] : cases) {
        const auto remote = Open();
        remote.Write(Frame{.Length = 50, .Status = status});
        EXPECT_EQ(atClient.Disconnected.Take(), reason);
        EXPECT_FALSE(client->Connected());
        EXPECT_TRUE(remote.WaitForEnd());
        EXPECT_EQ(client->Statistics()->ReceivedMessages(), 0);
    }
    EXPECT_FALSE(atClient.Errors.Take(0ms));
}

TEST_F(FramedTcpClientTest, NotifiesTheServerOfADisconnectionOnRequest)
{
    const auto notified = Open();
    client->Disconnect();
    EXPECT_EQ(notified.Read(19), Hex("2f000000 04 0000000000000000 08000000 00 00"));
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Normal);

    const auto notNotified = Open();
    client->Disconnect(false);
    EXPECT_EQ(notNotified.Read(1), "");
}

TEST_F(FramedTcpClientTest, RaisesNoEventsOnceDisposed)
{
    const auto remote = Open();
    client->Dispose();
    client->Dispose();
    EXPECT_EQ(remote.Read().Status(), 8);
    EXPECT_TRUE(atClient.Log.Receives("[FramedTcpClient] disconnected from " + address));
    EXPECT_TRUE(atClient.Disconnected.StaysEmpty());
    EXPECT_FALSE(atClient.Errors.Take(0ms));
}

TEST_F(FramedTcpClientTest, CanBeReleasedByItsOwnHandler)
{
    const auto remote = Open();
    const std::weak_ptr watched = client;
    const auto owner = std::make_shared<std::shared_ptr<FramedTcpClient>>(std::move(client));
    const auto releaseClient =
        (*owner)->Events.MessageReceived.Subscribe([owner](auto &, auto &) { owner->reset(); });
    remote.Write(Frame());
    EXPECT_EQ(remote.Read().Status(), 8);
    EXPECT_TRUE(watched.expired());
}

TEST_F(FramedTcpClientTest, CanBeDisconnectedByItsOwnHandler)
{
    const auto end =
        client->Events.MessageReceived.Subscribe([](auto &client, auto &) { client.Disconnect(); });
    const auto remote = Open();
    remote.Write(Frame{.Payload = "one"}.Bytes() + Frame{.Payload = "two"}.Bytes());
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Normal);
    EXPECT_EQ(atClient.Received.Take(0ms), "one");
    EXPECT_FALSE(atClient.Received.Take(0ms) || atClient.Errors.Take(0ms));
    EXPECT_TRUE(atClient.Log.Receives("[FramedTcpClient] disconnect detected"));
}

TEST_F(FramedTcpClientTest, DisconnectsFromASilentServerAfterTheTimeout)
{
    client->Settings.IdleServerEvaluationIntervalMs = 5;
    const auto remote = Open();
    EXPECT_TRUE(atClient.Disconnected.StaysEmpty());
    client->Settings.IdleServerTimeoutMs = 50;
    EXPECT_EQ(remote.Read().Status(), 8);
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Timeout);
}

TEST_F(FramedTcpClientTest, ChecksNoTimeoutAfterTheConnectionHasEnded)
{
    client->Settings.IdleServerEvaluationIntervalMs = 1;
    Open().Close();
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Normal);
    EXPECT_TRUE(atClient.Log.Receives("[FramedTcpClient] data receiver terminated for " + address));
    client->Settings.IdleServerTimeoutMs = 1;
    while (const auto line = atClient.Log.Take(QuietPeriod))
        EXPECT_EQ(line->find("timeout"), line->npos) << *line;
    EXPECT_FALSE(atClient.Disconnected.Take(0ms));
}

TEST_F(FramedTcpClientTest, IsDisposedSilentlyWhenAQueuedWriteFails)
{
    auto remote = Open();
    ResetWhileHandlerIsBusy(remote);
    EXPECT_TRUE(Eventually([&] { return !client->SendAsync("lost").get(); }));
    EXPECT_FALSE(client->Connected());
    canContinue.Put(true);
    EXPECT_TRUE(atClient.Disconnected.StaysEmpty());
    EXPECT_FALSE(atClient.Errors.Take(0ms));
}

TEST_F(FramedTcpClientTest, ReportsABlockingWriteThatFails)
{
    auto remote = Open();
    ResetWhileHandlerIsBusy(remote);
    EXPECT_TRUE(Eventually([&] { return !client->Send("lost"); }));
    EXPECT_TRUE(atClient.Errors.Take(0ms));
    EXPECT_TRUE(atClient.Log.Receives("[FramedTcpClient] disposing"));
    canContinue.Put(true);
}

TEST_F(FramedTcpClientTest, DelaysMessagesUntilReleasedOrABlockingSend)
{
    const auto remote = Open();
    auto hold = client->DelaySending();
    client->SendAsync("one");
    client->SendAsync("two");
    EXPECT_TRUE(remote.StaysSilent());
    hold.reset();
    EXPECT_EQ(remote.Read().Payload, "one");
    EXPECT_EQ(remote.Read().Payload, "two");

    hold = client->DelaySending();
    client->SendAsync("three");
    EXPECT_TRUE(client->Send("four"));
    EXPECT_EQ(remote.Read().Payload, "three");
    EXPECT_EQ(remote.Read().Payload, "four");
}

TEST_F(FramedTcpClientTest, KeepsTheNewConnectionWhenOldFramesAreDropped)
{
    const auto old = Open();
    const auto dropped = client->SendAsync(std::string(MoreThanBuffered, 'x'));
    client->Disconnect(false);
    const auto remote = Open();
    EXPECT_FALSE(dropped.get());
    EXPECT_TRUE(client->Send("new"));
    EXPECT_EQ(remote.Read().Payload, "new");
}

TEST_F(FramedTcpClientTest, SendsItsKeyOnRequest)
{
    const Inbox<bool> accepted;
    const auto subscription =
        client->Events.AuthenticationSucceeded.Subscribe([accepted](auto &, auto &) { accepted.Put(true); });
    client->Callbacks.AuthenticationRequested = [] { return "0123456789abcdef"; };
    const auto remote = Open();
    remote.Write(Frame{.Length = 9, .Status = 3});
    EXPECT_EQ(remote.Read(33), Hex("3f000000 05 0000000000000000") + "0123456789abcdef" + Hex("04000000"));
    remote.Write(Frame{.Length = 25, .Status = 5}.Bytes() + Frame{.Payload = "welcome"}.Bytes());
    EXPECT_TRUE(accepted.Take());
    EXPECT_EQ(atClient.Received.Take(), "welcome");
    EXPECT_ERROR(client->Authenticate("short"), std::invalid_argument,
                 "Preshared key length must be 16 bytes.");
}
