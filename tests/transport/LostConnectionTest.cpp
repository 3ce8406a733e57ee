#include "tests/transport/ConnectionTest.h"

namespace
{
/// A client and the server's socket for it, which the test controls.
struct ConnectedClient {
    std::shared_ptr<FramedTcpClient> Client;
    RemoteSocket Server;
    Inbox<DisconnectReason> Ended;
    Subscription MessageSubscription, EndSubscription;
};

ConnectedClient Join(int port, const RemoteSocket &listener)
{
    const auto client = std::make_shared<FramedTcpClient>("127.0.0.1", port);
    Inbox<DisconnectReason> ended;
    auto messages = client->Events.MessageReceived.Subscribe([](auto &, auto &) {});
    auto endSubscription =
        client->Events.ServerDisconnected.Subscribe([ended](auto &, auto &end) { ended.Put(end.Reason); });
    client->Connect();
    return {client, listener.Accept(), ended, std::move(messages), std::move(endSubscription)};
}
} // namespace

TEST(LostConnectionTest, IsDetectedWithinTwentySeconds)
{
    const ReservedPort port;
    const auto listener = RemoteSocket::ListeningOn(port);
    const auto idle = Join(port, listener), busy = Join(port, listener), idleAtFirst = Join(port, listener);
    const auto brieflyLost = Join(port, listener);
    for (const auto *player : {&idle, &busy, &idleAtFirst, &brieflyLost})
        player->Server.BlockIncomingPackets();

    const auto blockTime = std::chrono::steady_clock::now();
    for (int second = 0; second < 10; ++second) {
        busy.Client->SendAsync("click");
        brieflyLost.Client->SendAsync("click");
        std::this_thread::sleep_until(blockTime + std::chrono::seconds(second + 1));
    }
    idleAtFirst.Client->SendAsync(""); // a keep-alive message
    brieflyLost.Server.AcceptIncomingPackets();
    for (const auto *player : {&idle, &busy, &idleAtFirst}) {
        const auto left = blockTime + 20s - std::chrono::steady_clock::now();
        EXPECT_EQ(player->Ended.Take(std::chrono::duration_cast<std::chrono::milliseconds>(left)),
                  DisconnectReason::Timeout);
    }
    EXPECT_TRUE(brieflyLost.Client->Connected());
    EXPECT_EQ(brieflyLost.Server.Read().Payload, "click");
}
