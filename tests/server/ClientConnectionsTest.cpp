#include "server/ClientConnections.h"

#include <gtest/gtest.h>

#include <iostream>

#include "base/Json.h"
#include "tests/MemoryInUse.h"
#include "tests/ReservedPort.h"
#include "tests/server/BareClient.h"

TEST(ClientConnectionsTest, LimitsTheMemoryForAClientThatDoesNotRead)
{
    const ReservedPort number;
    // A large response, so that a few unread ones exceed the server's memory limit for a client, even on a
    // busy machine.
    const std::string answer(10'000, 'x');
    bool hasLeft = false;
    ClientConnections *self = nullptr;
    ClientConnections port("127.0.0.1", number,
                           {.OnMessage = [&](auto &client, auto &) { self->Send(client->Guid, answer); },
                            .OnDisconnected = [&](auto &) { hasLeft = true; }});
    self = &port;

    const auto client = std::make_shared<FramedTcpClient>("127.0.0.1", number);
    std::promise<void> stop;
    const auto neverReads = client->Events.MessageReceived.Subscribe(
        [stopped = std::shared_future(stop.get_future())](auto &, auto &) { stopped.wait(); });
    client->Connect();
    const auto before = std::int64_t(MemoryInUse());
    auto talking = std::async(std::launch::async, [client] {
        while (client->Send(R"({"MsgType":16,"Damage":1})"))
            continue;
    });
    std::int64_t most = 0;
    EXPECT_TRUE(StepUntil([&] {
        most = std::max(most, std::int64_t(MemoryInUse()) - before);
        return hasLeft;
    }));
    EXPECT_LT(most, 50 << 20);
    std::cout << "It has cost " << most / 1000 << " KB\n";
    stop.set_value();
    talking.get();
    client->Dispose();
}
