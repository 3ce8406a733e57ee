#include "session/ServerConnection.h"

#include <gtest/gtest.h>

#include <iostream>

#include "base/Json.h"
#include "tests/MemoryInUse.h"
#include "tests/ReservedPort.h"
#include "tests/StepUntil.h"
#include "transport/FramedTcpServer.h"

namespace
{
constexpr std::int64_t Megabyte = 1 << 20;

/// Returns a message that needs much more memory after parsing than as text.
std::string Costly()
{
    std::string text = R"({"MsgType":16,"Damage":[)";
    while (text.size() < 90'000)
        text += "[0],";
    return text + "[0]]}";
}
} // namespace

TEST(ServerConnectionTest, AServerThatNeverStopsTalkingCostsLittle)
{
    for (const auto &text :
         {std::string(R"({"MsgType":16,"Damage":1})"), Costly(), std::string("nonsense")}) {
        SCOPED_TRACE(text.substr(0, 30));
        const ReservedPort port;
        const auto server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
        const auto messages = server->Events.MessageReceived.Subscribe([](auto &, auto &) {});
        server->Start();
        int received = 0;
        ServerConnection link(
            {.Name = "Test", .OnMessage = [&](int, const Json &, DateTime) { ++received; }, .OnEnd = [] {}});
        link.Open("127.0.0.1", port);
        ASSERT_TRUE(StepThrough(link.Connect()));
        ASSERT_TRUE(StepUntil([&] { return !server->ListClients().empty(); }));

        const auto before = std::int64_t(MemoryInUse());
        auto talking =
            std::async(std::launch::async, [server, text, client = server->ListClients()[0]->Guid] {
                try {
                    while (server->Send(client, text))
                        continue;
                } catch (const std::out_of_range &) {
                    // the client has closed the connection
                }
            });
        std::int64_t most = 0;
        for (int i = 0; i < 200; ++i) { // simulates a main thread that is busy for 2 seconds
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            most = std::max(most, std::int64_t(MemoryInUse()) - before);
        }
        EXPECT_LT(most, 50 * Megabyte);
        std::cout << "It has cost " << most / 1000 << " KB\n";
        const int atFirst = received;
        if (text != "nonsense")
            EXPECT_TRUE(StepUntil([&] { return received > atFirst + 5000 || text.size() > 1000; }));
        link.Close();
        talking.get();
        server->Dispose();
    }
}

TEST(ServerConnectionTest, TheClientSaysThatItIsThere)
{
    const ReservedPort port;
    const auto server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
    const auto messages = server->Events.MessageReceived.Subscribe([](auto &, auto &) {});
    server->Start();
    ServerConnection link({.Name = "Test", .OnMessage = [](int, const Json &, DateTime) {}, .OnEnd = [] {}});
    link.Open("127.0.0.1", port);
    ASSERT_TRUE(StepThrough(link.Connect()));
    ASSERT_TRUE(StepUntil([&] { return !server->ListClients().empty(); }));
    EXPECT_EQ(server->SendAndWait(20'000, server->ListClients()[0]->Guid, "?").Data, "active");
    link.Close();
    server->Dispose();
}
