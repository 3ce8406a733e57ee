#include "server/NetworkSimulation.h"
#include "messages/ItemMessages.h"
#include "tests/server/ServerTest.h"

namespace
{
/// Every message takes three seconds in each direction. The tests send requests to change Ada's game mode,
/// and check when the server receives and confirms them.
class NetworkSimulationTest : public ServerTest
{
protected:
    NetworkSimulationTest()
    {
        AllowModeChanges();
        SignIn();
        NetworkSimulation::Delay = 3;
    }
    ~NetworkSimulationTest() override { NetworkSimulation::Delay = NetworkSimulation::Loss = 0; }

    void Choose(GameMode mode) { client->Send(SelectGameModeMessage{.GameMode = mode}); }
    /// Waits until all messages have passed the real connection, so that only the simulated delay remains.
    static void WaitForConnection()
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        Clock::Step(0);
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
    std::optional<GameMode> TakeAnswer()
    {
        WaitForConnection();
        const auto answer = client->Take<SelectGameModeMessage>();
        return answer ? std::optional(answer->GameMode) : std::nullopt;
    }
};
} // namespace

TEST_F(NetworkSimulationTest, DelaysMessagesInBothDirections)
{
    Choose(GameMode::Ironman);
    WaitForConnection();
    Clock::Step(2.9);
    EXPECT_EQ(ada.GameMode, GameMode::Default);
    Clock::Step(0.2);
    EXPECT_EQ(ada.GameMode, GameMode::Ironman);
    Clock::Step(2.7);
    EXPECT_EQ(TakeAnswer(), std::nullopt);
    Clock::Step(0.4);
    EXPECT_EQ(TakeAnswer(), GameMode::Ironman);
}

TEST_F(NetworkSimulationTest, DeliversAllMessagesInOrder)
{
    NetworkSimulation::Delay = std::numeric_limits<double>::infinity();
    Choose(GameMode::Ironman);
    WaitForConnection();
    NetworkSimulation::Delay = 0;
    Choose(GameMode::Default);
    WaitForConnection();
    Clock::Step(100);
    EXPECT_EQ(TakeAnswer(), std::nullopt) << "the second does not overtake the first";
    NetworkSimulation::DeliverAll();
    EXPECT_EQ(TakeAnswer(), GameMode::Ironman);
    EXPECT_EQ(TakeAnswer(), GameMode::Default);
}

/// A message from the server arrives while a request from the client is held back.
TEST_F(NetworkSimulationTest, DelaysEachDirectionSeparately)
{
    NetworkSimulation::Delay = std::numeric_limits<double>::infinity();
    Choose(GameMode::Ironman);
    WaitForConnection();
    NetworkSimulation::Delay = 0;
    server->Console.Run("give Ada copper_ore 1");
    WaitForConnection();
    EXPECT_TRUE(client->Take<InformClientAddedItemMessage>());
    EXPECT_EQ(ada.GameMode, GameMode::Default);
}

TEST_F(NetworkSimulationTest, RepeatsLostPackets)
{
    NetworkSimulation::Delay = 0;
    NetworkSimulation::Loss = 0.5;
    const auto isLost = [&] {
        ada.GameMode = GameMode::Default;
        Clock::Step(0.01); // otherwise both requests would be in the same packet
        Choose(GameMode::Ironman);
        WaitForConnection();
        return ada.GameMode == GameMode::Default;
    };
    int sent = 1;
    while (!isLost() && sent < 50)
        ++sent;
    EXPECT_LT(sent, 50);
    Clock::Step(1000);
    EXPECT_EQ(ada.GameMode, GameMode::Ironman);
    Clock::Step(1000);
    for (; sent > 0; --sent)
        EXPECT_EQ(TakeAnswer(), GameMode::Ironman);
}

TEST_F(NetworkSimulationTest, DiscardsMessagesInFlightOnDisconnect)
{
    Choose(GameMode::Ironman);
    WaitForConnection();
    server->Console.Run("end Ada dropped");
    EXPECT_TRUE(client->IsDisconnected());
    EXPECT_EQ(ada.GameMode, GameMode::Default);
}
