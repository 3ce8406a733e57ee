#include "server/ClientConnections.h"

#include <gtest/gtest.h>

#include <iostream>

#include "base/Json.h"
#include "tests/MemoryInUse.h"
#include "tests/ReservedPort.h"
#include "tests/server/BareClient.h"

TEST(ClientConnectionsTest, LimitsTheMemoryForAClientThatDoesNotRead)
{
    const ReservedPort port;
    // Large, so that a few unread responses exceed the server's memory limit for a client.
    const std::string response(10'000, 'x');
    bool isDisconnected = false;
    ClientConnections connections(
        "127.0.0.1", port,
        {.OnMessage = [&](auto &client, auto &) { connections.Send(client->Guid, response); },
         .OnDisconnected = [&](auto &) { isDisconnected = true; }});

    const auto client = std::make_shared<FramedTcpClient>("127.0.0.1", port);
    std::promise<void> stop;
    const auto neverReads = client->Events.MessageReceived.Subscribe(
        [stopped = std::shared_future(stop.get_future())](auto &, auto &) { stopped.wait(); });
    client->Connect();
    const auto memoryBefore = std::int64_t(MemoryInUse());
    auto sending = std::async(std::launch::async, [client] {
        while (client->Send(R"({"MsgType":16,"Damage":1})"))
            continue;
    });
    std::int64_t maxMemory = 0;
    EXPECT_TRUE(StepUntil([&] {
        maxMemory = std::max(maxMemory, std::int64_t(MemoryInUse()) - memoryBefore);
        return isDisconnected;
    }));
    EXPECT_LT(maxMemory, 50 << 20);
    std::cout << "Maximum memory: " << maxMemory / 1000 << " KB\n";
    stop.set_value();
    sending.get();
    client->Dispose();
}
