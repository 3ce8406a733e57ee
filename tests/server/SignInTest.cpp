#include <gtest/gtest.h>

#include <atomic>
#include <deque>
#include <mutex>

#include "base/Json.h"
#include "base/RSAManager.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "server/PracticeServer.h"
#include "tests/FreePort.h"
#include "tests/StepUntil.h"
#include "transport/FramedTcpClient.h"

namespace
{
/// A client that knows nothing but frames and messages.
class BareClient
{
public:
    explicit BareClient(int port) : link(std::make_shared<FramedTcpClient>("127.0.0.1", port))
    {
        received = link->Events.MessageReceived.Subscribe([inbox = inbox](auto &, auto &message) {
            const std::lock_guard lock(inbox->mutex);
            inbox->messages.push_back(ParseJson(*message.Data));
        });
        link->Callbacks.SyncRequestReceived = [inbox = inbox](const SyncRequest &request) {
            return SyncResponse(request, inbox->answersProbes ? "active" : "busy");
        };
        link->Connect();
    }
    ~BareClient() { link->Dispose(); }

    void SignIn(const std::string &ticket, double build = 1, int data = 1, bool force = false)
    {
        const auto &key =
            DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
        Send(SessionTicketMessage{.SessionTicket = RSAManager::EncryptString(ticket, key),
                                  .UniqueDeviceId = RSAManager::EncryptString("device", key),
                                  .ClientVersion = std::to_string(build),
                                  .ConfigVersion = float(data),
                                  .ForceLogIn = force});
    }
    template<AnyMessage Message>
    void Send(const Message &message)
    {
        link->Send(ToJson(message));
    }

    /// The next message, which must be of that kind.
    template<AnyMessage Message>
    Message Receive()
    {
        const auto arrived = [&] {
            const std::lock_guard lock(inbox->mutex);
            return !inbox->messages.empty();
        };
        if (!StepUntil(arrived))
            throw std::runtime_error("No message came");
        const std::lock_guard lock(inbox->mutex);
        const auto json = inbox->messages.front();
        inbox->messages.pop_front();
        EXPECT_EQ(MessageCodec::KindOf(json), int(Message::Type));
        return FromJson<Message>(json);
    }
    bool IsCutOff()
    {
        return StepUntil([&] { return !link->Connected(); });
    }
    void StopAnsweringProbes() { inbox->answersProbes = false; }

private:
    struct Inbox {
        std::mutex mutex;
        std::deque<Json> messages;
        std::atomic<bool> answersProbes = true;
    };
    std::shared_ptr<Inbox> inbox = std::make_shared<Inbox>();
    std::shared_ptr<FramedTcpClient> link;
    Subscription received;
};

class SignInTest : public testing::Test
{
protected:
    const int port = FreePort();
    std::unique_ptr<PracticeServer> server = std::make_unique<PracticeServer>(port);
    const std::string ticket = server->Players.IssueTicket(server->Players.Add("Ada"));

    ~SignInTest() override
    {
        server.reset();
        PersistentData::Delete("Practice server");
    }
};
} // namespace

TEST_F(SignInTest, SendsTheSnapshotAndRemembersTheChosenMode)
{
    BareClient client(port);
    client.SignIn(ticket);
    const auto snapshot = client.Receive<LoginDataMessage>();
    EXPECT_EQ(snapshot.Username, "Ada");
    EXPECT_EQ(snapshot.ConfigVersion, 1);
    EXPECT_EQ(snapshot.GameMode, GameMode::NotSelected);
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    EXPECT_EQ(client.Receive<SelectGameModeMessage>().GameMode, GameMode::Ironman);

    server = nullptr;
    server = std::make_unique<PracticeServer>(port); // the next day
    const auto *player = server->Players.Find("ada");
    ASSERT_TRUE(player);
    EXPECT_EQ(player->GameMode, GameMode::Ironman);
    EXPECT_GT(player->LastSeen, GameTime::Now() - std::chrono::minutes(1));
}

TEST_F(SignInTest, RefusesWhoDoesNotFit)
{
    server->SignIn.RequiredBuildVersion = 1.1;
    server->SignIn.ConfigVersion = 2;
    const struct {
        std::string ticket;
        double build;
        int data;
        ErrorType error;
        bool cutOff;
    } cases[] = {
        {ticket, 1.0, 1, ErrorType::OutdatedClient, true},
        {ticket, 1.1, 1, ErrorType::ConfigMismatch, false},
        {"no ticket", 1.1, 2, ErrorType::UnknownError, true},
    };
    for (const auto &[ticket, build, data, error, cutOff] : cases) {
        BareClient client(port);
        client.SignIn(ticket, build, data);
        EXPECT_EQ(client.Receive<ErrorMessage>().Error, error);
        if (cutOff)
            EXPECT_TRUE(client.IsCutOff());
    }
}

TEST_F(SignInTest, AsksBeforeItEndsAnOlderSession)
{
    BareClient older(port), newer(port);
    older.SignIn(ticket);
    older.Receive<LoginDataMessage>();
    newer.SignIn(ticket);
    EXPECT_EQ(newer.Receive<ErrorMessage>().Error, ErrorType::AlreadyLoggedIn);
    newer.SignIn(ticket, 1, 1, true);
    EXPECT_EQ(newer.Receive<LoginDataMessage>().Username, "Ada");
    EXPECT_TRUE(older.IsCutOff());
}

TEST_F(SignInTest, EndsTheSessionOfAClientThatDoesNotAnswer)
{
    BareClient client(port);
    client.SignIn(ticket);
    client.Receive<LoginDataMessage>();
    client.StopAnsweringProbes();
    Clock::Step(30);
    EXPECT_TRUE(client.IsCutOff());
}
