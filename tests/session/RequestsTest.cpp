#include "session/Requests.h"

#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/TaskMessages.h"
#include "tests/session/RowsTest.h"
#include "tests/session/SentMessages.h"
#include "ui/popups/LoadingPopup.h"

namespace
{
class RequestsTest : public RowsTest
{
protected:
    template<AnyMessage Message>
    static void Answer(const Message &message)
    {
        MessageRows::Run(Message::Type, ParseJson(ToJson(message)));
    }
    static void Refuse(ErrorType error = ErrorType::GenericFailure) { Answer(ErrorMessage{.Error = error}); }
    static void Equip(int itemId)
    {
        NetworkClient::SendData(EquipItemMessage{.ItemId = itemId, .Amount = 1});
    }
    static bool IsPuttingOn(int itemId)
    {
        return Requests::IsOnItsWay<EquipItemMessage>(
            [itemId](const auto &request) { return request.ItemId == itemId; });
    }
    bool IsLoading() const { return popups.GetPopup<LoadingPopup>()->IsOpen(); }
    /// The kinds and items of those that were refused since it was last asked.
    std::string Refused() { return std::exchange(refused, ""); }

    SentMessages sent;

private:
    std::string refused;
    Subscription refusals = Requests::OnRefused.Subscribe([this](MessageType type, const Json &request) {
        const auto *item = request.as_object().if_contains("ItemId");
        refused += EnumName(type) + (item ? ' ' + WriteJson(*item) : "") + ';';
    });
};
} // namespace

TEST_F(RequestsTest, EndWithTheirAnswersAndWithThoseToLaterOnes)
{
    std::optional<EquipItemMessage> answered;
    MessageRows::Add<EquipItemMessage>(
        [&](const auto &) { answered = Requests::Answered<EquipItemMessage>(); });
    for (const int itemId : {5, 6})
        Equip(itemId);
    NetworkClient::SendData(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    Equip(7);
    Answer(EquipItemMessage{.ItemId = 9}); // unasked
    EXPECT_FALSE(answered);
    EXPECT_TRUE(IsPuttingOn(5));

    Answer(EquipItemMessage{.ItemId = 5});
    ASSERT_TRUE(answered);
    EXPECT_EQ(answered->ItemId, 5);
    EXPECT_FALSE(Requests::Answered<EquipItemMessage>()) << "The row is over.";
    EXPECT_FALSE(IsPuttingOn(5));
    Answer(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    EXPECT_EQ(Refused(), "EquipItemMessage 6;") << "The server has passed it over.";
    EXPECT_FALSE(IsPuttingOn(6));
    EXPECT_TRUE(IsPuttingOn(7));
    EXPECT_TRUE(Requests::AreAbout(7));
    Clock::Step(3600);
    EXPECT_TRUE(IsPuttingOn(7)) << "No clock ends it.";
    NetworkClient::Disconnect({}, false, false);
    EXPECT_FALSE(IsPuttingOn(7));
    EXPECT_EQ(Refused(), "");
}

TEST_F(RequestsTest, AreRefusedByTheErrorsThatCanBeMeantForThem)
{
    Equip(5);
    NetworkClient::SendData(PurchaseShopItemMessage{.ItemShopId = 1, .Amount = 1});
    NetworkClient::SendData(FastEquipLoadoutMessage{.Index = 2});
    Equip(6);
    for (const auto error : {ErrorType::GenericSuccess, ErrorType::PlayerNotFound}) {
        Refuse(error);
        EXPECT_EQ(Refused(), "");
    }
    Refuse();
    EXPECT_EQ(Refused(), "EquipItemMessage 5;");
    Refuse();
    EXPECT_EQ(Refused(), "") << "The server reads nothing behind the purchase before it has answered that.";
    Refuse(ErrorType::ShopPurchaseFailed);
    EXPECT_EQ(Refused(), "PurchaseShopItemMessage;");
    Refuse(ErrorType::LoadoutIsEmpty);
    EXPECT_EQ(Refused(), "FastEquipLoadoutMessage;");
    EXPECT_TRUE(IsPuttingOn(6));
    Refuse(ErrorType(99)); // which is newer than this client
    EXPECT_EQ(Refused(), "EquipItemMessage 6;");
}

/// The server says nothing to a group that it accepts, and answers a question in its turn.
TEST_F(RequestsTest, AreSettledByAQuestionWhereAnErrorLeavesADoubt)
{
    NetworkClient::SendData(CreateCombatTeamMessage());
    Equip(5);
    Refuse();
    Refuse();
    EXPECT_TRUE(IsPuttingOn(5)) << "A second one would end the link.";
    EXPECT_EQ(Requests::Count<RequestPvmStatsMessage>(), 1);
    Answer(PvmStatsMessage());
    EXPECT_EQ(Refused(), "EquipItemMessage 5;");
    EXPECT_FALSE(IsPuttingOn(5));
}

TEST_F(RequestsTest, EndWithAnErrorThatCannotBeRead)
{
    EXPECT_TRUE(NetworkClient::SendAndWait(UseBossKeyMessage{.ItemId = 267}));
    MessageRows::Run(MessageType::ErrorMessage, ParseJson(R"({"MsgType":5,"Error":"soon"})"));
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(NetworkClient::SendAndWait(UseBossKeyMessage{.ItemId = 267}));
}

/// The server says nothing to a group that it accepts.
TEST_F(RequestsTest, GoOnWhenTheErrorMayBeMeantForOneWithoutAnAnswer)
{
    NetworkClient::SendData(CreateCombatTeamMessage());
    Equip(5);
    Refuse();
    EXPECT_TRUE(IsPuttingOn(5)) << "A second one would end the link.";
    Clock::Step(2);
    Refuse();
    EXPECT_EQ(Refused(), "EquipItemMessage 5;");
}

/// The line has become slower, and the error was meant for what gets no answer.
TEST_F(RequestsTest, AreStillAnsweredWhenTheyWereWronglyTakenForRefused)
{
    bool isAnswered = false;
    MessageRows::Add<ClaimedItemFromWithdrawalBoxMessage>([&](const auto &) {
        isAnswered = Requests::Answered<ClaimItemFromWithdrawalBoxMessage>().has_value();
    });
    for (const auto error : {ErrorType::GenericFailure, ErrorType::InventoryTooFull}) {
        NetworkClient::SendData(ClearCosmeticEffectMessage());
        Clock::Step(5);
        NetworkClient::SendData(ClaimItemFromWithdrawalBoxMessage{.ItemId = 5});
        Refuse(error);
        EXPECT_EQ(Refused(), "ClaimItemFromWithdrawalBoxMessage 5;");
        Answer(ClaimedItemFromWithdrawalBoxMessage());
        EXPECT_TRUE(isAnswered) << EnumName(error);
    }
    NetworkClient::SendData(ClaimItemFromWithdrawalBoxMessage{.ItemId = 5});
    NetworkClient::SendData(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    Answer(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    EXPECT_EQ(Refused(), "ClaimItemFromWithdrawalBoxMessage 5;");
    isAnswered = false;
    Answer(ClaimedItemFromWithdrawalBoxMessage());
    EXPECT_TRUE(isAnswered) << "The server has only taken its time.";
}

TEST_F(RequestsTest, AreNotReadBeforeNewsThatCrossWithThem)
{
    Equip(5);
    NetworkClient::SendData(RequestGuildStateMessage());
    Answer(ReceiveGuildStateMessage());
    EXPECT_TRUE(IsPuttingOn(5));
    EXPECT_EQ(Refused(), "");
}

/// After an event of his clan the server takes up the very task that he has just asked for.
TEST_F(RequestsTest, KeepTheirAnswersWhenTheSameComesUnasked)
{
    int sales = 0, tasks = 0;
    MessageRows::Add<SellItemMessage>(
        [&](const auto &) { sales += Requests::Answered<SellItemMessage>().has_value(); });
    MessageRows::Add<TaskStartedMessage>(
        [&](const auto &) { tasks += Requests::Answered<StartTaskMessage>().has_value(); });
    const SellItemMessage sale{.ItemId = 8, .ItemAmount = 1};
    const TaskStartedMessage started{.TaskType = 3, .TaskId = 2};
    NetworkClient::SendData(sale);
    NetworkClient::SendData(StartTaskMessage{.TaskType = 3, .TaskId = 2});
    Answer(started);
    Answer(sale);
    EXPECT_EQ(sales, 1);
    Answer(started);
    EXPECT_EQ(tasks, 2);
    Answer(started);
    EXPECT_EQ(tasks, 2) << "He has asked once.";
}

TEST_F(RequestsTest, AreOverWhenTheServerMustHaveReadThem)
{
    Equip(5);
    Requests::OnQuestion(); // its answer goes out after the request
    Equip(6);
    EXPECT_TRUE(IsPuttingOn(5));
    Requests::OnQuestion();
    EXPECT_EQ(Refused(), "EquipItemMessage 5;");
    EXPECT_TRUE(IsPuttingOn(6));
}

TEST_F(RequestsTest, WithoutAnAnswerCountForAsLongAsTheLastOneTook)
{
    const auto isEnding = [] { return Requests::IsOnItsWay<EndCombatMessage>(); };
    Equip(5);
    Clock::Step(2);
    Answer(EquipItemMessage{.ItemId = 5});
    NetworkClient::SendData(EndCombatMessage());
    Clock::Step(1.5);
    EXPECT_TRUE(isEnding());
    Clock::Step(1);
    EXPECT_FALSE(isEnding());

    Equip(6);
    NetworkClient::SendData(EndCombatMessage());
    Clock::Step(7); // the line has become slower
    EXPECT_TRUE(isEnding());
    Answer(EquipItemMessage{.ItemId = 6});
    EXPECT_TRUE(isEnding());
    Equip(7);
    Answer(EquipItemMessage{.ItemId = 7});
    EXPECT_TRUE(isEnding()) << "Sooner than the line allows: the server may have said so by itself.";
    Answer(PvmStatsMessage()); // for which it is asked then
    EXPECT_FALSE(isEnding());

    Equip(8); // which the server passes over
    Clock::Step(50);
    NetworkClient::SendData(CreateCombatTeamMessage());
    Refuse();
    NetworkClient::SendData(EndCombatMessage());
    Clock::Step(1);
    EXPECT_FALSE(isEnding()) << "A refusal does not say how long the line takes.";
}

TEST_F(RequestsTest, AreSentAgainAfterALongWaitIfTheyOnlyAsk)
{
    const RequestLoadoutMessage question{.Index = 1};
    const UseBossKeyMessage deed{.ItemId = 267};
    NetworkClient::SendAndWait(question);
    NetworkClient::SendAndWait(deed);
    EXPECT_FALSE(NetworkClient::SendAndWait(question));
    Requests::GiveUpQuestions();
    EXPECT_TRUE(NetworkClient::SendAndWait(question));
    EXPECT_FALSE(NetworkClient::SendAndWait(deed));
}

TEST_F(RequestsTest, AreNotSentTwiceWhileThePlayerWaits)
{
    const UseBossKeyMessage request{.ItemId = 267};
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
    sent.Take<UseBossKeyMessage>();
    Clock::Step(6);
    popups.CloseAllActivePopups();
    EXPECT_FALSE(NetworkClient::SendAndWait(request));
    EXPECT_TRUE(sent.IsEmpty());
    EXPECT_TRUE(IsLoading());
    EXPECT_TRUE(NetworkClient::SendAndWait(UseBossKeyMessage{.ItemId = 268}));
    Answer(UseBossKeyMessage{.ItemId = 267});
    EXPECT_TRUE(IsLoading()) << "He waits for the other one.";
    Answer(UseBossKeyMessage{.ItemId = 268});
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
}
