/*
 * Checks how a socket works through a destination with several addresses: it gets past silent or
 * refusing ones, reports one outcome and stops when closed. The fixture starts each attempt
 * through `Network::RunOnSockets`; the completion handler puts an exception pointer into an inbox,
 * and the test body waits there for it.
 */
#include "transport/TcpSocket.h"
#include "tests/transport/ConnectionTest.h"
#include "transport/Network.h"

namespace
{
/// Tests connecting to several addresses. Uses different local ports instead of different addresses.
class TcpSocketTest : public testing::Test
{
protected:
    void Connect(const std::vector<int> &ports)
    {
        TcpSocket::Destination destination;
        for (const int port : ports)
            destination.Addresses.emplace_back(boost::asio::ip::address_v4::loopback(), port);
        // The lambdas hold copies of the shared pointer and the inbox instead of `this`. Copies of
        // the inbox have to share their contents, or `Outcome()` would wait in vain.
        Network::RunOnSockets([socket = socket, outcomes = outcomes, destination] {
            socket->Connect(destination,
                            [socket, outcomes](std::exception_ptr error) { outcomes.Put(error); });
        });
    }
    std::string Outcome()
    {
        // A null pointer means success; `value()` throws if no outcome has come at all.
        const auto error = outcomes.Take().value();
        return error ? ExceptionEventArgs{error}.Message() : "connected";
    }

    const ReservedPort silentPort, port, unusedPort;
    const RemoteSocket silent = RemoteSocket::ListeningOn(silentPort);
    const RemoteSocket listener = RemoteSocket::ListeningOn(port);
    const std::shared_ptr<TcpSocket> socket = std::make_shared<TcpSocket>();
    const Inbox<std::exception_ptr> outcomes;
};
} // namespace

TEST_F(TcpSocketTest, DoesNotWaitForASilentAddress)
{
    silent.BlockIncomingPackets();
    const auto start = std::chrono::steady_clock::now();
    Connect({silentPort, unusedPort, port});
    EXPECT_EQ(Outcome(), "connected");
    EXPECT_LT(std::chrono::steady_clock::now() - start, 3s);
    listener.Accept();
    EXPECT_FALSE(outcomes.Take(QuietPeriod));
}

TEST_F(TcpSocketTest, ReportsOnceThatNoAddressResponds)
{
    Connect({unusedPort, unusedPort});
    EXPECT_EQ(Outcome(), "Connection refused");
    EXPECT_FALSE(outcomes.Take(QuietPeriod));
}

TEST_F(TcpSocketTest, CanBeClosedWhileConnecting)
{
    silent.BlockIncomingPackets();
    Connect({silentPort, silentPort, port});
    Network::CallOnSockets([this] { socket->Close(); });
    EXPECT_THROW(std::rethrow_exception(outcomes.Take().value()), CancelledError);
    EXPECT_FALSE(outcomes.Take(QuietPeriod));
    // The listening port is the last in the list, so a connection here would mean that the attempt
    // went on after `Close()`.
    EXPECT_TRUE(listener.StaysSilent());
}
