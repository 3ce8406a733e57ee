/*
 * Runs a ServerConnection against a FramedTcpServer in the same process, on a reserved local port.
 * One test floods a client whose main thread is busy and measures how far memory grows; the other
 * asks for a keep-alive answer. Both wait until the server lists the client, because they address
 * it by its Guid.
 */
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
std::string LargeWhenParsed()
{
    std::string text = R"({"MsgType":16,"Damage":[)";
    // Each round adds four characters but a whole array: from 24 to 90,000 characters makes 22,494
    // arrays, plus the final one.
    while (text.size() < 90'000)
        text += "[0],";
    return text + "[0]]}";
}
} // namespace

TEST(ServerConnectionTest, LimitsTheMemoryForUnhandledMessages)
{
    for (const auto &text :
         {std::string(R"({"MsgType":16,"Damage":1})"), LargeWhenParsed(), std::string("nonsense")}) {
        SCOPED_TRACE(text.substr(0, 30));
        const ReservedPort port;
        const auto server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
        const auto messages = server->Events.MessageReceived.Subscribe([](auto &, auto &) {});
        server->Start();
        int received = 0;
        ServerConnection connection(
            {.Name = "Test", .OnMessage = [&](int, const Json &, DateTime) { ++received; }, .OnEnd = [] {}});
        connection.CreateClient("127.0.0.1", port);
        ASSERT_TRUE(StepThrough(connection.Connect()));
        ASSERT_TRUE(StepUntil([&] { return !server->ListClients().empty(); }));

        const auto before = std::int64_t(MemoryInUse());
        // The copied values and the Guid, read here on the main thread, let the loop run without
        // touching the test's variables.
        auto sending =
            std::async(std::launch::async, [server, text, client = server->ListClients()[0]->Guid] {
                try {
                    while (server->Send(client, text))
                        continue;
                } catch (const std::out_of_range &) {
                    // the client has closed the connection
                }
            });
        std::int64_t maxMemory = 0;
        // Nothing steps the client in this loop, so received messages pile up unhandled while the
        // peak is sampled.
        for (int i = 0; i < 200; ++i) { // simulates a main thread that is busy for 2 seconds
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            maxMemory = std::max(maxMemory, std::int64_t(MemoryInUse()) - before);
        }
        EXPECT_LT(maxMemory, 50 * Megabyte);
        std::cout << "Maximum memory: " << maxMemory / 1000 << " KB\n";
        const int receivedBefore = received;
        // Only the small message has to arrive more than 5000 times; the large one meets the
        // condition at once through its size.
        if (text != "nonsense")
            EXPECT_TRUE(StepUntil([&] { return received > receivedBefore + 5000 || text.size() > 1000; }));
        // Closing comes first because it ends the endless send loop. Otherwise `get` would wait
        // forever.
        connection.Close();
        sending.get();
        server->Dispose();
    }
}

TEST(ServerConnectionTest, AnswersKeepAliveRequests)
{
    const ReservedPort port;
    const auto server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
    const auto messages = server->Events.MessageReceived.Subscribe([](auto &, auto &) {});
    server->Start();
    ServerConnection connection(
        {.Name = "Test", .OnMessage = [](int, const Json &, DateTime) {}, .OnEnd = [] {}});
    connection.CreateClient("127.0.0.1", port);
    ASSERT_TRUE(StepThrough(connection.Connect()));
    ASSERT_TRUE(StepUntil([&] { return !server->ListClients().empty(); }));
    // This thread is blocked until the answer arrives, so the connection has to reply without
    // being stepped.
    EXPECT_EQ(server->SendAndWait(20'000, server->ListClients()[0]->Guid, "?").Data, "active");
    connection.Close();
    server->Dispose();
}
