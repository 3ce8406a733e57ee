#include "LinkTest.h"

using namespace std::chrono_literals;

class FramedLink : public LinkTest
{
protected:
    ClientPointer Connect()
    {
        server->Start();
        client->Connect();
        return serverConnected.Take().value();
    }
};

TEST_F(FramedLink, CarriesMessagesBothWays)
{
    const auto peer = Connect();
    for (const std::string text : {"one", "", "three"}) {
        EXPECT_TRUE(client->SendAsync(text).get());
        EXPECT_EQ(serverReceived.Take(), text);
        EXPECT_TRUE(server->Send(peer->Guid, text));
        EXPECT_EQ(clientReceived.Take(), text);
    }
    EXPECT_EQ(client->Statistics()->SentMessages(), 3);
    EXPECT_EQ(client->Statistics()->SentBytes(), 8);
    client->Disconnect();
    EXPECT_EQ(serverDisconnected.Take(), DisconnectReason::Normal);
    EXPECT_EQ(clientDisconnected.Take(), DisconnectReason::Normal);
}

TEST_F(FramedLink, AnswersQuestions)
{
    const auto peer = Connect();
    client->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "active");
    };
    EXPECT_EQ(server->SendAndWait(5000, peer->Guid, "are you there?").Data, "active");
    server->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "you said " + *request.Data);
    };
    EXPECT_EQ(client->SendAndWait(5000, "hello").Data, "you said hello");
}
