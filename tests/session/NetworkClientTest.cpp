#include "session/NetworkClient.h"

#include <gtest/gtest.h>

#include <thread>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/write.hpp>

#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "messages/CombatMessages.h"
#include "messages/MessageType.h"
#include "tests/StepUntil.h"
#include "tests/session/SessionWithoutServer.h"
#include "transport/FrameMessageBuilder.h"

using boost::asio::ip::tcp;

namespace
{
/// Connects NetworkClient to a socket that the test controls. There is no real game server.
class NetworkClientTest : public testing::Test
{
protected:
    void SetUp() override
    {
        NetworkClient::Connection.CreateClient("127.0.0.1", server.local_endpoint().port());
        ASSERT_TRUE(StepThrough(NetworkClient::Connection.Connect()));
        socket = server.accept();
    }

    boost::asio::io_context io;
    tcp::acceptor server{io, {boost::asio::ip::address_v4::loopback(), 0}};
    const SessionWithoutServer session;
    tcp::socket socket{io};
};
} // namespace

/// The client sends a sync request after each action, because the response shows that the server has
/// processed the action. Both are sent together, so that the server processes nothing else in between.
TEST_F(NetworkClientTest, SendsAnActionTogetherWithItsSyncRequest)
{
    int sent = 0;
    size_t bytesAlreadySent = 0;
    const auto slowSending = NetworkClient::OnSending.Subscribe([&](auto) {
        ++sent;
        // Gives bytes that were already sent enough time to arrive.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        bytesAlreadySent += socket.available();
    });
    NetworkClient::SendData(EatMessage{.ItemId = 7});
    EXPECT_EQ(sent, 2);
    EXPECT_EQ(bytesAlreadySent, 0);

    Clock::Step(0);
    std::string received(1000, ' ');
    received.resize(socket.receive(boost::asio::buffer(received)));
    for (const auto type : {MessageType::EatMessage, MessageType::RequestPetsInfoMessage})
        EXPECT_NE(received.find("\"MsgType\":" + std::to_string(int(type))), received.npos) << received;
}

/// The game must use the server's clock. Otherwise potions would expire immediately on a computer whose clock
/// is an hour ahead.
TEST_F(NetworkClientTest, UsesTheServersClock)
{
    const auto isAhead = [](auto hours) {
        return std::chrono::round<std::chrono::hours>(GameTime::Now() - DateTime::SystemNow()).count() ==
               hours;
    };

    const auto text = ToJson(NotifyCancelServerUpdateMessage());
    auto frame = FrameMessageBuilder::ConstructNew(text, {});
    frame.TimestampUtc = DateTime::SystemNow() - std::chrono::hours(1);
    boost::asio::write(socket, boost::asio::buffer(FrameMessageBuilder::GetHeaderBytes(frame) + text));
    EXPECT_TRUE(StepUntil([&] { return isAhead(-1); }));

    ServerClock::Synchronize(DateTime::SystemNow()); // resets the offset for the next test
    EXPECT_TRUE(isAhead(0));
}
