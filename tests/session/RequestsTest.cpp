#include "session/Requests.h"

#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/TaskMessages.h"
#include "session/ExpectedResponses.h"
#include "tests/messages/Samples.h"
#include "tests/session/SentMessages.h"
#include "tests/session/SessionHandlersTest.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
class RequestsTest : public SessionHandlersTest
{
protected:
    template<AnyMessage Message>
    static void Respond(const Message &message)
    {
        MessageHandlers::Run(Message::Type, ParseJson(ToJson(message)));
    }
    static void RespondWithError(ErrorType error = ErrorType::GenericFailure)
    {
        Respond(ErrorMessage{.Error = error});
    }
    static void Equip(int itemId)
    {
        NetworkClient::SendData(EquipItemMessage{.ItemId = itemId, .Amount = 1});
    }
    static bool IsEquipping(int itemId)
    {
        return Requests::CountUnanswered<EquipItemMessage>(
            [itemId](const auto &request) { return request.ItemId == itemId; });
    }
    static int SyncRequests() { return Requests::CountUnanswered<RequestPetsInfoMessage>(); }
    bool IsLoading() const { return popups.GetPopup<LoadingPopup>()->IsOpen(); }
    /// Returns the types and item ids of the requests that have been rejected since the last call.
    std::string TakeRejected() { return std::exchange(rejected, ""); }

    SentMessages sent;

private:
    std::string rejected;
    Subscription rejections = Requests::OnRejected.Subscribe([this](MessageType type, const Json &request) {
        const auto *item = request.as_object().if_contains("ItemId");
        rejected += EnumName(type) + (item ? ' ' + WriteJson(*item) : "") + ';';
    });
};
} // namespace

TEST_F(RequestsTest, EndWithTheirResponseOrThatOfALaterRequest)
{
    std::optional<EquipItemMessage> answered;
    MessageHandlers::Add<EquipItemMessage>(
        [&](const auto &) { answered = Requests::GetAnsweredRequest<EquipItemMessage>(); });
    Equip(5);
    Clock::Step(3600);
    EXPECT_TRUE(IsEquipping(5)) << "there is no timeout";
    Equip(6);
    NetworkClient::SendData(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    Equip(7);
    Respond(TaskStartedMessage()); // an unsolicited message
    EXPECT_TRUE(IsEquipping(5));

    Respond(EquipItemMessage{.ItemId = 5});
    ASSERT_TRUE(answered);
    EXPECT_EQ(answered->ItemId, 5);
    EXPECT_FALSE(Requests::GetAnsweredRequest<EquipItemMessage>()) << "only available in the handler";
    EXPECT_FALSE(IsEquipping(5));
    Respond(ReceivePetsInfoMessage());
    Respond(SellItemMessage{.ItemId = 8, .ItemAmount = 1});
    EXPECT_EQ(TakeRejected(), "EquipItemMessage 6;") << "the server has already answered a later request";
    EXPECT_FALSE(IsEquipping(6));
    EXPECT_TRUE(IsEquipping(7));
    EXPECT_TRUE(Requests::HasRequestForItem(7));
    NetworkClient::SendData(AddItemToPlayerShopMessage{.ListedItem = {.ItemId = 9}});
    EXPECT_TRUE(Requests::HasRequestForItem(9)) << "the item is about to be put up for sale";
    NetworkClient::Disconnect({}, false, false);
    EXPECT_FALSE(IsEquipping(7));
    EXPECT_EQ(TakeRejected(), "");
}

/// The server rejects a request, but the error message does not say which one. The client then sends a sync
/// request. Until this is answered, the rejected request counts as unanswered.
TEST_F(RequestsTest, EndWithTheSyncRequestAfterAnError)
{
    Equip(5);
    for (const auto error : {ErrorType::GenericFailure, ErrorType::InventoryTooFull, ErrorType(99)}) {
        RespondWithError(error);
        EXPECT_TRUE(IsEquipping(5));
        EXPECT_EQ(SyncRequests(), 1);
    }
    Equip(6);
    Respond(ReceivePetsInfoMessage());
    EXPECT_EQ(TakeRejected(), "EquipItemMessage 5;");
    EXPECT_FALSE(IsEquipping(5));
    EXPECT_TRUE(IsEquipping(6)) << "it was sent after the sync request";

    RespondWithError();
    Respond(EquipItemMessage{.ItemId = 6}); // the error referred to something else
    Respond(ReceivePetsInfoMessage());
    EXPECT_EQ(TakeRejected(), "");
    EXPECT_FALSE(IsEquipping(6));
    EXPECT_EQ(SyncRequests(), 0);
}

/// The first of two identical requests is rejected. The response to the second one does not say which request
/// it belongs to.
TEST_F(RequestsTest, MatchResponsesToIdenticalRequests)
{
    int claimed = 0;
    MessageHandlers::Add<ClaimedItemFromWithdrawalBoxMessage>([&](const auto &) {
        claimed = Requests::GetAnsweredRequest<ClaimItemFromWithdrawalBoxMessage>().value().ItemId;
    });
    for (const int itemId : {5, 6})
        NetworkClient::SendData(ClaimItemFromWithdrawalBoxMessage{.ItemId = itemId});
    RespondWithError(ErrorType::InventoryTooFull);
    Respond(ReceivePetsInfoMessage());
    Respond(ClaimedItemFromWithdrawalBoxMessage());
    EXPECT_EQ(claimed, 6);
}

TEST_F(RequestsTest, HideTheLoadingPopupAfterAnInvalidError)
{
    const UseBossKeyMessage request{.ItemId = 267};
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
    MessageHandlers::Run(MessageType::ErrorMessage, ParseJson(R"({"MsgType":5,"Error":"soon"})"));
    EXPECT_FALSE(IsLoading());
    Respond(ReceivePetsInfoMessage());
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
}

TEST_F(RequestsTest, WithoutAResponseAreFollowedByASyncRequest)
{
    const auto isEndingFight = [] { return Requests::CountUnanswered<EndCombatMessage>(); };
    NetworkClient::SendData(EndCombatMessage());
    NetworkClient::SendData(CreateCombatTeamMessage());
    EXPECT_EQ(SyncRequests(), 2);
    Clock::Step(10);
    EXPECT_TRUE(isEndingFight());
    Respond(ReceivePetsInfoMessage());
    EXPECT_FALSE(isEndingFight());
    EXPECT_TRUE(Requests::CountUnanswered<CreateCombatTeamMessage>());
    Respond(ReceivePetsInfoMessage());
    EXPECT_FALSE(Requests::CountUnanswered<CreateCombatTeamMessage>());
    EXPECT_EQ(TakeRejected(), "") << "the server does not respond to accepted requests";
}

TEST_F(RequestsTest, AreAnsweredOnlyOnce)
{
    int sales = 0;
    MessageHandlers::Add<SellItemMessage>(
        [&](const auto &) { sales += Requests::GetAnsweredRequest<SellItemMessage>().has_value(); });
    const SellItemMessage sale{.ItemId = 8, .ItemAmount = 1};
    EXPECT_TRUE(NetworkClient::SendAndWait(sale));
    Requests::RequestSync();
    Clock::Step(500);
    Respond(sale);
    Respond(sale);
    EXPECT_EQ(sales, 1);
}

/// `Requests` throws an exception for message types that are not listed in `ExpectedResponses`. Such requests
/// are not tracked, so they would always seem to be answered.
TEST_F(RequestsTest, ThrowForUntrackedMessageTypes)
{
    EXPECT_THROW(Requests::CountUnanswered<SetTaskLoadoutMessage>(), std::logic_error);
    EXPECT_THROW(Requests::ShowLoadingIfUnanswered<SetTaskLoadoutMessage>(), std::logic_error);
}

/// Requests for a quest and for a task have the same type of response. Here the server rejects the quest and
/// starts the task.
TEST_F(RequestsTest, WithTheSameResponseTypeAreDistinguished)
{
    bool isTask = false;
    MessageHandlers::Add<TaskStartedMessage>(
        [&](const auto &) { isTask = Requests::GetAnsweredRequest<StartTaskMessage>().has_value(); });
    NetworkClient::SendData(StartQuestMessage{.TaskType = 3, .TaskId = 2});
    NetworkClient::SendData(StartTaskMessage{.TaskType = 3, .TaskId = 2});
    RespondWithError();
    Respond(ReceivePetsInfoMessage());
    Respond(TaskStartedMessage{.TaskType = 3, .TaskId = 2});
    EXPECT_TRUE(isTask);
}

TEST_F(RequestsTest, EndWithAnyResponseDuringASignIn)
{
    const VerifyTwoFactorAuthenticationCodeMessage code{.EncryptedCode = "1234"};
    NetworkClient::IsSigningIn = true;
    for (const bool isWrong : {true, false}) {
        EXPECT_TRUE(NetworkClient::SendAndWait(code));
        isWrong ? Respond(InvalidAuthCodeSubmittedMessage()) : RespondWithError(ErrorType::InvitationExpired);
        EXPECT_FALSE(IsLoading());
        EXPECT_EQ(SyncRequests(), 0) << "the server does not accept them during a sign-in";
    }
    EXPECT_TRUE(NetworkClient::SendAndWait(code));
    NetworkClient::IsSigningIn = false;
}

TEST_F(RequestsTest, AreNotEndedByResponsesToOtherRequests)
{
    Equip(5);
    NetworkClient::SendData(RequestGuildStateMessage());
    Respond(ReceiveGuildStateMessage());
    EXPECT_TRUE(IsEquipping(5));
    EXPECT_EQ(TakeRejected(), "");
}

/// The player sells an item, and then starts a task. Usually, the response to a later request shows that the
/// server has handled the earlier ones. `TaskStartedMessage` does not, because the server also sends it
/// without a request.
TEST_F(RequestsTest, AreNotEndedByMessagesThatMayBeUnsolicited)
{
    int sales = 0;
    MessageHandlers::Add<SellItemMessage>(
        [&](const auto &) { sales += Requests::GetAnsweredRequest<SellItemMessage>().has_value(); });
    const SellItemMessage sale{.ItemId = 8, .ItemAmount = 1};
    NetworkClient::SendData(sale);
    NetworkClient::SendData(StartTaskMessage{.TaskType = 3, .TaskId = 2});
    Respond(TaskStartedMessage{.TaskType = 3, .TaskId = 2});
    Respond(sale);
    EXPECT_EQ(sales, 1);
    EXPECT_EQ(TakeRejected(), "");
}

/// The server starts a task by itself after a quest, while the player's request for the same task is in
/// flight. The first TaskStartedMessage must not count as the response to this request.
TEST_F(RequestsTest, AreNotAnsweredByEarlierMessages)
{
    int tasks = 0;
    MessageHandlers::Add<TaskStartedMessage>(
        [&](const auto &) { tasks += Requests::GetAnsweredRequest<StartTaskMessage>().has_value(); });
    const TaskStartedMessage started{.TaskType = 3, .TaskId = 2};
    NetworkClient::SendData(RequestPetsInfoMessage());
    NetworkClient::SendData(StartTaskMessage{.TaskType = 3, .TaskId = 2});
    Respond(started);
    EXPECT_EQ(tasks, 0);
    EXPECT_TRUE(Requests::MayChangeEquipment()) << "the task may still equip a loadout";
    Respond(ReceivePetsInfoMessage());
    Respond(started);
    EXPECT_EQ(tasks, 1);
    EXPECT_FALSE(Requests::MayChangeEquipment());
}

TEST_F(RequestsTest, CanBeRepeatedAfterTheServerIgnoredThem)
{
    const UseBossKeyMessage request{.ItemId = 267};
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
    EXPECT_FALSE(NetworkClient::SendAndWait(request));
    LoadingPopup::OnResponseTimedOut();
    EXPECT_FALSE(NetworkClient::SendAndWait(request)) << "the request may still be in flight";
    Respond(ReceivePetsInfoMessage());
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
}

TEST_F(RequestsTest, AreNotSentTwiceWhileUnanswered)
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
    Respond(UseBossKeyMessage{.ItemId = 267});
    EXPECT_TRUE(IsLoading()) << "the second request is still unanswered";
    Respond(UseBossKeyMessage{.ItemId = 268});
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(NetworkClient::SendAndWait(request));
}

/// Checks that all names in `MatchingMembers` exist in the request and in its responses. Otherwise a
/// misspelled name would not be noticed, because members that are missing in both messages count as equal.
TEST(ExpectedResponsesTest, MatchOnlyMembersOfBothMessages)
{
    std::map<MessageType, Json> samples;
    for (const auto &sample : Samples().Messages)
        if (EnumName(MessageType(sample.Number)) == sample.Name) // skips the chat server's messages
            samples.emplace(MessageType(sample.Number), ParseJson(sample.Full));
    int names = 0;
    for (const auto &[request, message] : samples)
        if (const auto *rule = ExpectedResponses::Find(request))
            for (const auto name : rule->MatchingMembers) {
                EXPECT_TRUE(message.as_object().contains(name)) << EnumName(request) << ' ' << name;
                for (const auto response : rule->Responses)
                    EXPECT_TRUE(samples.at(response).as_object().contains(name))
                        << EnumName(response) << ' ' << name;
                ++names;
            }
    EXPECT_GT(names, 20);
}
