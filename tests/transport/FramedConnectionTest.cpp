#include "tests/transport/ConnectionTest.h"

/// Tests a real client and a real server together.
using FramedConnection = ConnectionTest;

TEST_F(FramedConnection, CarriesMessagesBothWays)
{
    const auto peer = Connect();
    for (const std::string text : {"one", "", "three"}) {
        EXPECT_TRUE(client->SendAsync(text).get());
        EXPECT_EQ(atServer.Received.Take(), text);
        EXPECT_TRUE(server->Send(peer->Guid, text));
        EXPECT_EQ(atClient.Received.Take(), text);
    }
    EXPECT_EQ(client->Statistics()->SentMessages(), 3);
    EXPECT_EQ(client->Statistics()->SentBytes(), 8);
    client->Disconnect();
    EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Normal);
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Normal);
    EXPECT_EQ(server->Statistics()->ReceivedMessages(), 3);
    EXPECT_EQ(server->Statistics()->ReceivedBytes(), 8);
}

TEST_F(FramedConnection, AnswersSyncRequests)
{
    client->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "active");
    };
    server->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "you said " + *request.Data);
    };
    const auto peer = Connect();
    EXPECT_EQ(server->SendAndWait(20000, peer->Guid, "are you there?").Data, "active");
    EXPECT_EQ(client->SendAndWait(20000, "hello").Data, "you said hello");
    EXPECT_EQ(client->SendAndWait(20000, 2, std::make_shared<MemoryStream>("hi")).Data, "you said hi");
}

TEST_F(FramedConnection, KeepsTheOrderOfEachThreadsMessages)
{
    constexpr int Count = 300;
    const auto text = [](char sender, int number) {
        return std::string(size_t(number % 30 == 0 ? 70000 : number + 1), sender);
    };
    Connect();
    std::vector<std::jthread> senders;
    for (const char sender : {'a', 'b', 'c'})
        senders.emplace_back([&, sender] {
            for (int i = 0; i < Count; ++i)
                i % 7 == 0 ? void(client->Send(text(sender, i))) : void(client->SendAsync(text(sender, i)));
        });
    std::map<char, int> next;
    for (int i = 0; i < 3 * Count; ++i) {
        const auto received = atServer.Received.Take().value();
        ASSERT_TRUE(received == text(received[0], next[received[0]]++)) << i;
    }
}

TEST_F(FramedConnection, ChecksThePresharedKey)
{
    server->Settings.PresharedKey = "0123456789abcdef";
    const Inbox<bool> accepted;
    const auto passes =
        client->Events.AuthenticationSucceeded.Subscribe([accepted](auto &, auto &) { accepted.Put(true); });
    const auto fails =
        client->Events.AuthenticationFailure.Subscribe([accepted](auto &, auto &) { accepted.Put(false); });
    const Inbox<std::string> keys;
    client->Callbacks.AuthenticationRequested = [keys] { return keys.Take().value(); };

    keys.Put("fedcba9876543210");
    Connect();
    EXPECT_EQ(accepted.Take(), false);
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::AuthFailure);

    keys.Put("0123456789abcdef");
    Connect();
    EXPECT_EQ(accepted.Take(), true);
    client->Send("let in");
    EXPECT_EQ(atServer.Received.Take(), "let in");
}

TEST_F(FramedConnection, SendsTheClientTheReasonForDisconnecting)
{
    server->DisconnectClient(Connect()->Guid);
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Removed);
    Connect();
    server->Dispose();
    EXPECT_EQ(atClient.Disconnected.Take(), DisconnectReason::Shutdown);
}
