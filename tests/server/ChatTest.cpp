#include "messages/ChatMessages.h"

#include "tests/server/ServerTest.h"

namespace
{
class ChatTest : public ServerTest
{
protected:
    ChatTest()
    {
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
        }
    }

    /// Signs the player in to the chat. Returns the first message from the server.
    AuthenticationCompleteMessage Enter(BareClient &chat, const Player &player)
    {
        const auto &key =
            DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
        chat.Send(AuthenticationMessage{
            .SessionTicket = RSAManager::EncryptString(server->Players.IssueTicket(player), key)});
        return chat.Await<AuthenticationCompleteMessage>();
    }
    static void Say(BareClient &chat, const std::string &text, ChannelId channel = ChannelId::general)
    {
        chat.Send(ChatboxMessage{.ChannelId = std::uint8_t(channel), .Message = text, .Sender = "Somebody"});
    }
    static ChatResponseType RequestError(BareClient &chat)
    {
        return chat.Receive<ChatActionResponseMessage>().ResponseType;
    }
    std::string Run(const std::string &line) { return server->Console.Run(line); }

    Player &bo = server->Players.Add("Bo");
    BareClient adas{chatPort}, bos{chatPort};
};
} // namespace

TEST_F(ChatTest, SendsMessagesToEveryoneInTheChannel)
{
    Enter(adas, ada);
    Enter(bos, bo);
    Say(adas, "hej\n\u2028<b>");
    for (auto *hearer : {&adas, &bos}) {
        const auto line = hearer->Receive<ChatboxMessage>();
        EXPECT_TRUE(line.Message.ends_with("] Ada: hej<b>")) << line.Message;
        EXPECT_EQ(line.Sender, "Ada");
    }
    bos.Send(SetChatboxChannelConfigurationMessage{.ChannelId = int(ChannelId::trade)});
    Say(bos, "first");
    adas.Await<ChatboxMessage>(); // so the setting has arrived as well
    bos.Await<ChatboxMessage>();
    Say(adas, "wool", ChannelId::trade);
    Say(adas, "done");
    EXPECT_TRUE(bos.Receive<ChatboxMessage>().Message.ends_with("done"));
}

TEST_F(ChatTest, RejectsForbiddenWritersAndMessages)
{
    Say(adas, "too early");
    Enter(adas, ada);
    Say(adas, "");
    EXPECT_EQ(RequestError(adas), ChatResponseType::GenericFailure);
    Say(adas, std::string(201, 'x'));
    EXPECT_EQ(RequestError(adas), ChatResponseType::GenericFailure);
    Say(adas, "no clan", ChannelId::clan_private);
    EXPECT_EQ(RequestError(adas), ChatResponseType::MissingPriviledges);
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "not here"});
    EXPECT_EQ(RequestError(adas), ChatResponseType::OtherPlayerIsOffline);
    Run("mute Ada on");
    EXPECT_TRUE(adas.Receive<InformClientMuteMessage>().Muted);
    Say(adas, "muted");
    EXPECT_EQ(RequestError(adas), ChatResponseType::MissingPriviledges);
    Run("mute Ada off");
    adas.Receive<InformClientMuteMessage>();
    ada.IsVerified = false;
    Say(adas, "a guest");
    EXPECT_EQ(RequestError(adas), ChatResponseType::MissingPriviledges);
}

TEST_F(ChatTest, WhispersToNamesWithSpaces)
{
    auto &anna = server->Players.Add("Anna Maria");
    Enter(adas, ada);
    Enter(bos, anna);
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "anna", .Message = "Maria is it you?"});
    const auto isReceived = bos.Await<ChatboxPrivateMessage>();
    EXPECT_EQ(isReceived.ReceivingPlayer, "Anna Maria");
    EXPECT_TRUE(isReceived.Message.ends_with("Ada: is it you?")) << isReceived.Message;
    server->Players.Add("Anna");
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Anna", .Message = "Maria a secret"});
    EXPECT_TRUE(bos.Await<ChatboxPrivateMessage>().Message.ends_with("Ada: a secret")) << "Not for Anna.";
    adas.Send(ChatboxPrivateMessage{
        .SendingPlayer = "Ada", .ReceivingPlayer = "Anna", .Message = "Maria must not know"});
    adas.Await<ChatboxPrivateMessage>();
    adas.Await<ChatboxPrivateMessage>();
    EXPECT_EQ(RequestError(adas), ChatResponseType::OtherPlayerIsOffline) << "It stands in Anna's own tab.";
}

TEST_F(ChatTest, HasSeparateBlockListsForGameAndChat)
{
    SignIn();
    Enter(adas, ada);
    Enter(bos, bo);
    // Returns whether Ada receives what Bo writes. Ada then writes a message, too. So the next message that
    // she receives is either Bo's or, if he is blocked, her own.
    const auto adaReceives = [&](const std::string &text) {
        Say(bos, text);
        bos.Await<ChatboxMessage>();
        Say(adas, "well?");
        bos.Await<ChatboxMessage>();
        const bool isReceived = adas.Await<ChatboxMessage>().Message.ends_with(text);
        if (isReceived)
            adas.Await<ChatboxMessage>();
        return isReceived;
    };
    client->Send(BlockPlayerMessage{.Username = "bo"});
    EXPECT_EQ(client->Receive<BlockPlayerMessage>().Username, "Bo");
    EXPECT_TRUE(adaReceives("blocked in the game"));
    adas.Send(ChatboxBlockMessage{.PlayerToBlock = "Bo"});
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "bye"});
    adas.Await<ChatboxPrivateMessage>();
    EXPECT_FALSE(adaReceives("blocked in the chat, too"));
    bos.Await<ChatboxPrivateMessage>();
    bos.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Ada", .Message = "why?"});
    EXPECT_EQ(RequestError(bos), ChatResponseType::GenericFailure);

    const std::pair<const char *, ErrorType> refusals[] = {{"BO", ErrorType::PlayerAlreadyBlocked},
                                                           {"Nobody", ErrorType::PlayerNotFound}};
    for (const auto &[name, error] : refusals) {
        client->Send(BlockPlayerMessage{.Username = name});
        EXPECT_EQ(client->Receive<ErrorMessage>().Error, error) << name;
    }
    client->Send(UnblockPlayerMessage{.Username = "Bo", .UnblockInChatToo = true});
    client->Receive<UnblockPlayerMessage>();
    EXPECT_TRUE(adaReceives("unblocked in both"));
    client->Send(UnblockPlayerMessage{.Username = "Bo"});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::PlayerNotBlocked);
    client->Send(RequestBlockedPlayersMessage());
    EXPECT_TRUE(client->Receive<ReceiveBlockedPlayersMessage>().BlockedPlayers.empty());
}

TEST_F(ChatTest, EndsWithANewerConnectionOrTheGame)
{
    SignIn();
    Enter(adas, ada);
    BareClient second(chatPort);
    Enter(second, ada);
    EXPECT_TRUE(adas.IsDisconnected());
    client.reset();
    EXPECT_TRUE(second.IsDisconnected());

    bos.Send(AuthenticationMessage{.SessionTicket = "forged"});
    EXPECT_TRUE(bos.IsDisconnected());
}

TEST_F(ChatTest, RequiresTheCodeSentByPhone)
{
    ada.Phone = "+358 40 1234567";
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    adas.Send(AuthenticationMessage{.SessionTicket =
                                        RSAManager::EncryptString(server->Players.IssueTicket(ada), key)});
    EXPECT_TRUE(adas.IsDisconnected());
}

TEST_F(ChatTest, OneBotRepliesInTheHelpChannel)
{
    Enter(adas, ada);
    Say(adas, "Where is everybody?");
    Say(adas, "How do I get GOLD?", ChannelId::help);
    for (const auto *words : {"everybody?", "GOLD?"})
        EXPECT_TRUE(adas.Await<ChatboxMessage>().Message.ends_with(words));
    Clock::Step(30);
    EXPECT_TRUE(adas.Await<ChatboxMessage>().Message.find("] Torvald: Sell what you gather") !=
                std::string::npos);
    Say(adas, "Thank you", ChannelId::help);
    EXPECT_TRUE(adas.Await<ChatboxMessage>().Message.ends_with("Thank you"));
}

TEST_F(ChatTest, BotsReplyToPlayersButNotToBots)
{
    Enter(adas, ada);
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "runa", .Message = "hello"});
    EXPECT_EQ(adas.Await<ChatboxPrivateMessage>().ReceivingPlayer, "Runa");
    Clock::Step(2.1);
    EXPECT_EQ(adas.Await<ChatboxPrivateMessage>().SendingPlayer, "Runa");
    Clock::Step(30);
    EXPECT_EQ(Run("whisper Eskil Ada come along"), "Eskil has written the message");
    EXPECT_TRUE(adas.Receive<ChatboxPrivateMessage>().Message.ends_with("] Eskil: come along"));
}

TEST_F(ChatTest, BotsDoNotRepeatEachOther)
{
    SignIn(); // bots write nothing while no client is connected
    Enter(adas, ada);
    server->Bots.EnableHabits("chat");
    std::set<std::string> said;
    for (int i = 0; i < 5; ++i) {
        const auto line = adas.Await<ChatboxMessage>().Message;
        said.insert(line.substr(line.find(": ")));
        Clock::Step(240);
    }
    EXPECT_EQ(said.size(), 5u);
}

TEST_F(ChatTest, RepeatsAWhisperAfterALostConnection)
{
    Enter(adas, ada);
    Enter(bos, bo);
    bos.FailSyncRequests();
    adas.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "psst"});
    const auto whisper = adas.Receive<ChatboxPrivateMessage>().Message;
    BareClient again(chatPort);
    Enter(again, bo);
    EXPECT_EQ(again.Receive<ChatboxPrivateMessage>().Message, whisper);
    EXPECT_TRUE(StepUntil([&] { return bo.Chat.UnreadWhispers.empty(); }, 0.1)) << "once is enough";
}
