#include <filesystem>
#include <random>

#include "tests/MemoryInUse.h"
#include "tests/transport/ConnectionTest.h"

namespace
{
constexpr int Clients = 200;
constexpr int ClientThreads = 4;

/// Returns 2 seconds, unless SOAK_SECONDS is set. `./test all` sets it to a minute for sanitizer builds.
std::chrono::seconds Duration()
{
    const char *seconds = std::getenv("SOAK_SECONDS");
    return std::chrono::seconds(seconds ? std::stoi(seconds) : 2);
}

/// Allowed growth in bytes. Larger without a sanitizer, because the system's allocator also counts memory
/// that threads keep for reuse.
size_t AllowedMemoryGrowth()
{
    return __sanitizer_get_current_allocated_bytes ? 200'000 : 8'000'000;
}

auto ThreadCount()
{
    return std::distance(std::filesystem::directory_iterator("/proc/self/task"), {});
}

struct Counts {
    std::atomic<int> connected = 0, disconnected = 0, echoes = 0;
};

/// Simulates a series of clients, one after the other. Each connects, sends something and disconnects in a
/// random way.
class SimulatedClient
{
public:
    void Step(int port, const std::shared_ptr<Counts> &counts, unsigned random)
    {
        if (!client || !client->Connected())
            return Connect(port, counts);
        try {
            DoSomethingRandom(port, random);
        } catch (const InvalidOperationError &) {
            // expected: the server has just disconnected this client
        } catch (const std::runtime_error &) {
            // expected: the server has disconnected this client during a sync request
        }
    }

private:
    void Connect(int port, const std::shared_ptr<Counts> &counts)
    {
        client = std::make_shared<FramedTcpClient>("127.0.0.1", port);
        client->Settings.ConnectTimeoutSeconds = int(Timeout.count());
        client->Settings.NoDelay = true;
        echoes = client->Events.MessageReceived.Subscribe([counts](auto &, auto &) { ++counts->echoes; });
        client->Connect();
    }

    void DoSomethingRandom(int port, unsigned random)
    {
        client->SendAsync(std::string(random % 3000, 'x'));
        switch (random % 12) {
        case 0:
            return client->Disconnect(true);
        case 1:
            return client->Disconnect(false);
        case 2:
            return client.reset();
        case 3:
            client->Send("throw me out");
            break;
        case 4:
            client->SendAndWait(20000, "are you there?");
            break;
        case 5:
            return RemoteSocket::ConnectTo(port).Write(Frame{.Payload = "half of it", .Length = 20});
        }
    }

    std::shared_ptr<FramedTcpClient> client;
    Subscription echoes;
};

void RunClients(int port, const std::shared_ptr<Counts> &counts, std::chrono::seconds duration, unsigned seed)
{
    std::vector<SimulatedClient> simulatedClients(Clients / ClientThreads);
    std::minstd_rand random(seed);
    const auto end = std::chrono::steady_clock::now() + duration;
    for (int round = 0; round < 3 || std::chrono::steady_clock::now() < end; ++round) {
        for (auto &simulatedClient : simulatedClients)
            simulatedClient.Step(port, counts, unsigned(random()));
        std::this_thread::sleep_for(250ms);
    }
}

class Soak : public ConnectionTest
{
protected:
    Soak()
    {
        atServer = {}; // removes the default event handlers, which store everything
        server->Settings.Logger = [](Severity, const std::string &) {};
        server->Settings.NoDelay = true;
        server->Callbacks.SyncRequestReceived = [](auto &request) { return SyncResponse(request, "yes"); };
        auto &events = server->Events;
        atServer.MessageSubscription = events.MessageReceived.Subscribe([](auto &server, auto &message) {
            if (message.Data == "throw me out")
                server.DisconnectClient(message.Client->Guid);
            else
                server.SendAsync(message.Client->Guid, message.Data.value_or(""));
        });
        atServer.OtherSubscriptions.push_back(
            events.ClientConnected.Subscribe([counts = counts](auto &, auto &) { ++counts->connected; }));
        atServer.OtherSubscriptions.push_back(events.ClientDisconnected.Subscribe(
            [counts = counts](auto &, auto &) { ++counts->disconnected; }));
        server->Start();
    }

    /// Runs all clients. Returns when the server has noticed that all of them have disconnected.
    void RunAllClients(std::chrono::seconds duration)
    {
        std::vector<std::future<void>> clientThreads;
        for (unsigned seed = 1; seed <= ClientThreads; ++seed)
            clientThreads.push_back(
                std::async(std::launch::async, RunClients, int(port), counts, duration, seed));
        for (auto &clientThread : clientThreads)
            clientThread.get();
        EXPECT_TRUE(Eventually(
            [&] { return server->Connections() == 0 && counts->disconnected == counts->connected; }));
        std::this_thread::sleep_for(1200ms); // until the last client's timeout check has ended
    }

    const std::shared_ptr<Counts> counts = std::make_shared<Counts>();
};
} // namespace

TEST_F(Soak, ManyClientsLeaveNoResourcesBehind)
{
    const int files = OpenFileCount();
    // The first clients start the shared network threads and fill caches of the libraries, so they are not
    // measured.
    RunAllClients(0s);
    const auto threads = ThreadCount();
    const auto memory = MemoryInUse();

    RunAllClients(Duration());
    EXPECT_GT(counts->echoes, Clients);
    EXPECT_TRUE(server->ListClients().empty());
    EXPECT_TRUE(Eventually([&] { return OpenFileCount() <= files; })) << OpenFileCount() - files;
    EXPECT_TRUE(Eventually([&] { return ThreadCount() <= threads; }));
    EXPECT_TRUE(Eventually([&] { return MemoryInUse() < memory + AllowedMemoryGrowth(); }));
    std::cout << counts->connected << " clients came and went; memory in use grew by "
              << std::int64_t(MemoryInUse() - memory) << " bytes\n";
}
