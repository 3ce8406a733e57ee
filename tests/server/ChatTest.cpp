#include "data/market/TradeRules.h"
#include "messages/ChatMessages.h"
#include "server/chat/Conversations.h"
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
    BareClient adaClient{chatPort}, boClient{chatPort};
};
} // namespace

TEST_F(ChatTest, SendsMessagesToEveryoneInTheChannel)
{
    Enter(adaClient, ada);
    Enter(boClient, bo);
    Say(adaClient, "hej\n\u2028<b>");
    for (auto *hearer : {&adaClient, &boClient}) {
        const auto line = hearer->Receive<ChatboxMessage>();
        EXPECT_TRUE(line.Message.ends_with("] Ada: hej<b>")) << line.Message;
        EXPECT_EQ(line.Sender, "Ada");
    }
    boClient.Send(SetChatboxChannelConfigurationMessage{.ChannelId = int(ChannelId::trade)});
    Say(boClient, "first");
    adaClient.Await<ChatboxMessage>(); // so the setting has arrived as well
    boClient.Await<ChatboxMessage>();
    Say(adaClient, "wool", ChannelId::trade);
    Say(adaClient, "done");
    EXPECT_TRUE(boClient.Receive<ChatboxMessage>().Message.ends_with("done"));
}

TEST_F(ChatTest, ShowsTheLocalTime)
{
    const auto setZone = [](const char *zone) {
        setenv("TZ", zone, 1);
        tzset();
    };
    setZone("EST5");
    const auto line = Conversations::FormatMessage("Ada", "hej", DateTime(2027, 1, 2, 3, 4, 5));
    setZone("UTC");
    EXPECT_EQ(line, "[22:04:05] Ada: hej");
}

TEST_F(ChatTest, MarksMessagesOfPremiumPlayers)
{
    ada.AddItem(TradeRules::BoundPremiumItemId, 1);
    Run("clan-join Ada Lanternkeepers");
    Enter(adaClient, ada);
    Enter(boClient, bo);
    Say(adaClient, "hej");
    EXPECT_TRUE(boClient.Receive<ChatboxMessage>().IsPremium);
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "psst"});
    EXPECT_TRUE(boClient.Receive<ChatboxPrivateMessage>().SendingPlayerIsPremium);
    Say(boClient, "hej");
    EXPECT_FALSE(boClient.Receive<ChatboxMessage>().IsPremium);

    Say(adaClient, "for later", ChannelId::clan_private);
    Say(adaClient, "done");
    boClient.Receive<ChatboxMessage>();
    BareClient again(chatPort);
    EXPECT_TRUE(Enter(again, ada).GuildChatHistoryMessages.at(0).Premium);
}

TEST_F(ChatTest, RejectsForbiddenWritersAndMessages)
{
    Say(adaClient, "too early");
    Enter(adaClient, ada);
    Say(adaClient, "");
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::GenericFailure);
    Say(adaClient, std::string(201, 'x'));
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::GenericFailure);
    Say(adaClient, "no clan", ChannelId::clan_private);
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::MissingPriviledges);
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "not here"});
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::OtherPlayerIsOffline);
    Run("mute Ada on");
    EXPECT_TRUE(adaClient.Receive<InformClientMuteMessage>().Muted);
    Say(adaClient, "muted");
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::MissingPriviledges);
    Run("mute Ada off");
    adaClient.Receive<InformClientMuteMessage>();
    ada.IsVerified = false;
    Say(adaClient, "a guest");
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::MissingPriviledges);
}

TEST_F(ChatTest, WhispersToNamesWithSpaces)
{
    auto &anna = server->Players.Add("Anna Maria");
    Enter(adaClient, ada);
    Enter(boClient, anna);
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "anna", .Message = "Maria is it you?"});
    const auto isReceived = boClient.Await<ChatboxPrivateMessage>();
    EXPECT_EQ(isReceived.ReceivingPlayer, "Anna Maria");
    EXPECT_TRUE(isReceived.Message.ends_with("Ada: is it you?")) << isReceived.Message;
    server->Players.Add("Anna");
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Anna", .Message = "Maria a secret"});
    EXPECT_TRUE(boClient.Await<ChatboxPrivateMessage>().Message.ends_with("Ada: a secret"))
        << "Not for Anna.";
    adaClient.Send(ChatboxPrivateMessage{
        .SendingPlayer = "Ada", .ReceivingPlayer = "Anna", .Message = "Maria must not know"});
    adaClient.Await<ChatboxPrivateMessage>();
    adaClient.Await<ChatboxPrivateMessage>();
    EXPECT_EQ(RequestError(adaClient), ChatResponseType::OtherPlayerIsOffline)
        << "It stands in Anna's own tab.";
}

TEST_F(ChatTest, HasSeparateBlockListsForGameAndChat)
{
    SignIn();
    Enter(adaClient, ada);
    Enter(boClient, bo);
    // Returns whether Ada receives a message from Bo. After it, Ada sends a message that she receives
    // herself. If hers arrives first, Bo's was blocked.
    const auto adaReceives = [&](const std::string &text) {
        Say(boClient, text);
        boClient.Await<ChatboxMessage>();
        Say(adaClient, "well?");
        boClient.Await<ChatboxMessage>();
        const bool isReceived = adaClient.Await<ChatboxMessage>().Message.ends_with(text);
        if (isReceived)
            adaClient.Await<ChatboxMessage>();
        return isReceived;
    };
    client->Send(BlockPlayerMessage{.Username = "bo"});
    EXPECT_EQ(client->Receive<BlockPlayerMessage>().Username, "Bo");
    EXPECT_TRUE(adaReceives("blocked in the game"));
    adaClient.Send(ChatboxBlockMessage{.PlayerToBlock = "Bo"});
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "bye"});
    adaClient.Await<ChatboxPrivateMessage>();
    EXPECT_FALSE(adaReceives("blocked in the chat, too"));
    boClient.Await<ChatboxPrivateMessage>();
    boClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Ada", .Message = "why?"});
    EXPECT_EQ(RequestError(boClient), ChatResponseType::MissingPriviledges);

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
    Enter(adaClient, ada);
    BareClient second(chatPort);
    Enter(second, ada);
    EXPECT_TRUE(adaClient.IsDisconnected());
    client.reset();
    EXPECT_TRUE(second.IsDisconnected());

    boClient.Send(AuthenticationMessage{.SessionTicket = "forged"});
    EXPECT_TRUE(boClient.IsDisconnected());
}

TEST_F(ChatTest, RequiresTheCodeSentByPhone)
{
    ada.Phone = "+358 40 1234567";
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    adaClient.Send(AuthenticationMessage{
        .SessionTicket = RSAManager::EncryptString(server->Players.IssueTicket(ada), key)});
    EXPECT_TRUE(adaClient.IsDisconnected());
}

TEST_F(ChatTest, OneBotRepliesInTheHelpChannel)
{
    Enter(adaClient, ada);
    Say(adaClient, "Where is everybody?");
    Say(adaClient, "How do I get GOLD?", ChannelId::help);
    for (const auto *words : {"everybody?", "GOLD?"})
        EXPECT_TRUE(adaClient.Await<ChatboxMessage>().Message.ends_with(words));
    Clock::Step(30);
    EXPECT_TRUE(adaClient.Await<ChatboxMessage>().Message.find("] Torvald: Sell what you gather") !=
                std::string::npos);
    Say(adaClient, "Thank you", ChannelId::help);
    EXPECT_TRUE(adaClient.Await<ChatboxMessage>().Message.ends_with("Thank you"));
}

TEST_F(ChatTest, BotsReplyToPlayersButNotToBots)
{
    Enter(adaClient, ada);
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "runa", .Message = "hello"});
    EXPECT_EQ(adaClient.Await<ChatboxPrivateMessage>().ReceivingPlayer, "Runa");
    Clock::Step(2.1);
    EXPECT_EQ(adaClient.Await<ChatboxPrivateMessage>().SendingPlayer, "Runa");
    Clock::Step(30);
    EXPECT_EQ(Run("whisper Eskil Ada come along"), "Eskil has written the message");
    EXPECT_TRUE(adaClient.Receive<ChatboxPrivateMessage>().Message.ends_with("] Eskil: come along"));
}

TEST_F(ChatTest, BotsDoNotRepeatEachOther)
{
    SignIn(); // bots write nothing while no client is connected
    Enter(adaClient, ada);
    server->Bots.EnableHabits("chat");
    std::set<std::string> said;
    for (int i = 0; i < 5; ++i) {
        const auto line = adaClient.Await<ChatboxMessage>().Message;
        said.insert(line.substr(line.find(": ")));
        Clock::Step(240);
    }
    EXPECT_EQ(said.size(), 5u);
}

TEST_F(ChatTest, RepeatsAWhisperAfterALostConnection)
{
    Enter(adaClient, ada);
    Enter(boClient, bo);
    boClient.FailSyncRequests();
    adaClient.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Bo", .Message = "psst"});
    const auto whisper = adaClient.Receive<ChatboxPrivateMessage>().Message;
    BareClient again(chatPort);
    Enter(again, bo);
    EXPECT_EQ(again.Receive<ChatboxPrivateMessage>().Message, whisper);
    EXPECT_TRUE(StepUntil([&] { return bo.Chat.UnreadWhispers.empty(); }, 0.1)) << "once is enough";
}
