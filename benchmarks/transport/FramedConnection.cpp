// Measures how fast many messages are sent from one process to another. Plain sockets that send the same
// bytes are measured for comparison.

#include <algorithm>
#include <array>
#include <cstdio>

#include <sys/wait.h>
#include <unistd.h>

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/read.hpp>
#include <boost/asio/write.hpp>

#include "benchmarks/Trial.h"
#include "transport/FramedTcpClient.h"
#include "transport/FramedTcpServer.h"

using boost::asio::ip::tcp;

namespace
{
const std::int64_t Total = IsTrial() ? 1 << 20 : 1 << 30;
const int Rounds = IsTrial() ? 1 : 9;

struct Case {
    size_t size;
    int wantedPercent;
};
constexpr std::array Cases{Case{200, 25}, Case{4096, 60}};

/// Returns the speed in bytes per second. `work` must wait until the other process has confirmed that
/// everything has arrived.
template<class Work>
double Speed(Work work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return double(Total) / std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void ReceivePlain(tcp::acceptor &acceptor)
{
    auto socket = acceptor.accept();
    std::vector<char> buffer(64 * 1024);
    for (std::int64_t received = 0; received < Total;)
        received += std::int64_t(socket.read_some(boost::asio::buffer(buffer)));
    boost::asio::write(socket, boost::asio::buffer("!", 1));
}

void SendPlain(int port)
{
    boost::asio::io_context context;
    tcp::socket socket(context);
    socket.connect({boost::asio::ip::address_v4::loopback(), std::uint16_t(port)});
    const std::vector<char> block(64 * 1024, 'x');
    for (std::int64_t sent = 0; sent < Total; sent += std::int64_t(block.size()))
        boost::asio::write(socket, boost::asio::buffer(block));
    char confirmation;
    boost::asio::read(socket, boost::asio::buffer(&confirmation, 1));
}

void SendFramed(FramedTcpClient &client, size_t size)
{
    const std::string message(size, 'x');
    constexpr std::int64_t Burst = 4 << 20;
    std::shared_future<bool> previousBurstSent, currentBurstSent;
    for (std::int64_t sent = 0; sent < Total;) {
        for (const auto end = std::min(sent + Burst, Total); sent < end; sent += std::int64_t(size))
            currentBurstSent = client.SendAsync(message);
        // Waits until the burst before the current one is sent, so that at most two bursts are in memory.
        if (previousBurstSent.valid())
            previousBurstSent.wait();
        previousBurstSent = currentBurstSent;
    }
}

/// Runs in the other process: receives all data and sends a confirmation.
void Receive(int port, tcp::acceptor plainAcceptor)
{
    const auto server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
    std::int64_t received = 0;
    const auto count = server->Events.MessageReceived.Subscribe([&](auto &server, auto &args) {
        received += std::int64_t(args.Data->size());
        if (received < Total)
            return;
        received = 0;
        server.SendAsync(args.Client->Guid, "!");
    });
    server->Start();
    for (size_t i = 0; i < Rounds * Cases.size(); ++i)
        ReceivePlain(plainAcceptor);
    while (server->Connections() > 0)
        usleep(1000);
}

void ConnectWhenReady(FramedTcpClient &client)
{
    for (int attempt = 0;; ++attempt) {
        try {
            return client.Connect();
        } catch (const std::exception &) {
            if (attempt == 1000)
                throw;
            usleep(5000); // the other process is still starting
        }
    }
}
} // namespace

int main()
{
    boost::asio::io_context context;
    const tcp::endpoint anyPort(boost::asio::ip::address_v4::loopback(), 0);
    tcp::acceptor plainAcceptor(context, anyPort);
    const int plainPort = plainAcceptor.local_endpoint().port();
    const int framedPort = tcp::acceptor(context, anyPort).local_endpoint().port();
    if (fork() == 0) {
        Receive(framedPort, std::move(plainAcceptor));
        return 0;
    }

    const auto client = std::make_shared<FramedTcpClient>("127.0.0.1", framedPort);
    std::atomic<int> confirmations = 0;
    const auto confirmation = client->Events.MessageReceived.Subscribe([&](auto &, auto &) {
        ++confirmations;
        confirmations.notify_one();
    });
    ConnectWhenReady(*client);

    std::printf("1 GiB in one burst      plain sockets    messages\n");
    for (const auto &[size, wantedPercent] : Cases) {
        std::vector<double> plain, framed;
        for (int i = 0; i < Rounds; ++i) {
            plain.push_back(Speed([&] { SendPlain(plainPort); }));
            framed.push_back(Speed([&] {
                const int before = confirmations;
                SendFramed(*client, size);
                confirmations.wait(before);
            }));
        }
        std::ranges::sort(plain);
        std::ranges::sort(framed);
        const auto print = [&](const char *round, size_t i) {
            std::printf("%5zu bytes each, %-6s %8.0f MB/s    %8.0f MB/s = %.0f %% (wanted: %d %%)\n", size,
                        round, plain[i] / 1e6, framed[i] / 1e6, 100 * framed[i] / plain[i], wantedPercent);
        };
        // Prints two results, because the rounds differ: plain sockets are twice as fast while both processes
        // run on neighbouring processor cores.
        print("median", Rounds / 2);
        print("best", Rounds - 1);
    }
    client->Dispose();
    wait(nullptr);
}
