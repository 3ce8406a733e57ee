#include "engine/Preferences.h"
#include "messages/MarketMessages.h"
#include "screens/market/sending/ItemWithdrawalPopup.h"
#include "screens/market/sending/SendItemToPlayerPopup.h"
#include "screens/player/ProfilePanel.h"
#include "server/NetworkSimulation.h"
#include "state/market/WithdrawalBox.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/market/TradeStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;

namespace
{
const SyncCheck box("withdrawal box", [](const Player &serverPlayer, PracticeServer &) {
    const auto &box = WithdrawalBox::Instance();
    if (box.HasBeenOpened())
        EXPECT_EQ(box.Items().BySender, serverPlayer.ReceivedItems.BySender);
});

class SendingStory : public TradeStory
{
protected:
    SendItemToPlayerPopup &Form() { return Popup<SendItemToPlayerPopup>(); }
    ItemWithdrawalPopup &Box() { return Popup<ItemWithdrawalPopup>(); }
    static ProfilePanel &Profile() { return ActivePage<ProfilePanel>(); }
    ClaimableItemEntry &ReceivedItem(size_t sender, size_t item) { return Box().senders[sender].items[item]; }

    static SendItemToPlayerMessage GiftMessage(int itemId, int amount)
    {
        return {.ItemId = itemId, .ItemAmount = amount, .UserReceivingItem = "ann"};
    }
    /// Adds items sent by another player. Call it before the player signs in.
    void AddReceivedItems(const std::string &sender, const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            ann.ReceivedItems.Add(itemId, amount, sender);
    }
};
} // namespace

TEST_F(SendingStory, ADoubleTapClaimsOneItem)
{
    AddReceivedItems("Bo", {{Ore, 5}, {Plank, 2}, {Loaf, 3}});
    Play(ann);
    Press(Profile().openWithdrawalBox);
    Synchronize();
    AdvanceTime(0.5);
    // After the first tap, the entry disappears and the next entry's button moves under the finger. The
    // second tap must not claim that one.
    const auto position = Input().At(ReceivedItem(0, 1).claim) + QPoint(0, 12);
    for (int tap = 0; tap < 2; ++tap) {
        Input().Touch(position);
        Input().Lift();
        Synchronize();
        AdvanceTime(0.2);
    }
    EXPECT_EQ(Box().senders[0].items.Size(), 2u);
}

TEST_F(SendingStory, SendsWhatIsLeftIfATaskUsesTheItems)
{
    ann.AddItem(Ore, 40);
    Play(ann);
    Click(OpenItemPopup(Ore, "40").sendToPlayer);
    Click(Form().username);
    Type("bo");
    Press(Form().send);
    server->Console.Run("take Ann copper_ore 3");
    Synchronize();
    Confirm();
    EXPECT_EQ(Message(), "You have sent 37 × Copper ore to Bo.");
}

TEST_F(SendingStory, SendsToATypedAndToASavedName)
{
    ann.AddItem(Ore, 40);
    ann.AddItem(Gold, 1500);
    Play(ann);
    auto other = Join(bo);

    Click(OpenItemPopup(Ore, "25").sendToPlayer);
    EXPECT_TRUE(Form().previousPlayers.Size() == 0 && !Form().send.IsInteractable());
    EXPECT_EQ(Form().title.Text(), "Send 25 × Copper ore");
    Click(Form().username);
    Type("bo");
    Press(Form().send);
    EXPECT_EQ(Held(Ore), 40) << "a confirmation dialog opens first";
    Confirm();
    EXPECT_EQ(Message(), "You have sent 25 × Copper ore to Bo.");
    EXPECT_EQ(Held(Ore), 15);
    const auto arrival = other.Await<SendItemToPlayerMessage>();
    EXPECT_EQ(arrival.UserSendingItem, "Ann");
    EXPECT_EQ(arrival.UserReceivingItem, "Bo");
    CloseMessage();

    Click(OpenItemPopup(Gold, "1500").sendToPlayer);
    ASSERT_EQ(Form().previousPlayers.Size(), 1u);
    Click(Form().previousPlayers[0].button);
    EXPECT_EQ(Form().username.Text(), "Bo");
    Press(Form().send);
    Confirm();
    EXPECT_EQ(Held(Gold), 0);
    EXPECT_EQ(other.Await<SendItemToPlayerMessage>().ItemAmount, 1500);
    CloseMessage();
    ExpectSynchronized();

    Click(OpenItemPopup(Ore, "1").sendToPlayer);
    Click(Form().previousPlayers[0].button);
    Click(Form().removePlayer);
    Confirm();
    EXPECT_EQ(Form().previousPlayers.Size(), 0u);
    EXPECT_EQ(Form().username.Text(), "");
    Type("\x1b");

    other.Send(ClaimAllItemsFromWithdrawalBoxMessage());
    EXPECT_EQ(other.Await<ClaimedAllItemsFromWithdrawalBoxMessage>().Items.size(), 2u);
    EXPECT_EQ(bo.GetItemAmount(Ore), 25);
    EXPECT_EQ(bo.Gold, 1500);
}

/// The loading popup closes before the response arrives, and the button is clicked again.
TEST_F(SendingStory, AnItemIsSentOnceOnASlowConnection)
{
    ann.AddItem(Ore, 40);
    Play(ann);
    Click(OpenItemPopup(Ore, "5").sendToPlayer);
    Click(Form().username);
    Type("bo");
    Press(Form().send);
    NetworkSimulation::Delay = 4;
    Popup<ConfirmationPopup>().accept.click();
    AdvanceTime(5.5);
    Form().send.click();
    EXPECT_FALSE(Popup<ConfirmationPopup>().IsOpen());
    ExpectSynchronized();
    EXPECT_EQ(Held(Ore), 35);
}

TEST_F(SendingStory, ReceivedItemsAreClaimedFromToastAndProfile)
{
    bo.AddItem(Ore, 2500);
    AddReceivedItems("Cara", {{Plank, 3}, {Loaf, 2}, {Coal, 7}});
    AddReceivedItems("Dag", {{Plank, 9}});
    Play(ann);
    EXPECT_TRUE(Profile().itemsWaiting.IsVisible()) << "the sign-in includes the received items";
    auto other = Join(bo);
    other.Send(GiftMessage(Ore, 2000));
    Synchronize(other);
    Synchronize();
    AdvanceTime(1);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    ASSERT_EQ(toasts.Size(), 1u);
    EXPECT_EQ(toasts[0].message.Text(), "Bo has sent you 2000 × Copper ore.");
    Press(toasts[0].message);
    ASSERT_TRUE(Box().IsOpen());
    ASSERT_EQ(Box().senders.Size(), 3u);

    other.Send(GiftMessage(Ore, 500));
    Synchronize(other);
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_EQ(ReceivedItem(2, 0).amount.Text(), "x2.5K") << "the amount is updated while the popup is open";
    Press(ReceivedItem(2, 0).claim);
    EXPECT_EQ(Held(Ore), 2500);
    EXPECT_EQ(Box().senders.Size(), 2u);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    Click(ReceivedItem(0, 2).discard);
    Confirm();
    EXPECT_EQ(Held(Coal), 0);
    Click(Box().senders[0].claimAll);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(),
              "Take everything from Cara? Things: 2, free slots needed: 2.");
    Confirm();
    EXPECT_EQ(Held(Plank), 3);
    EXPECT_EQ(Held(Loaf), 2);
    Type("\x1b");
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    Press(Profile().openWithdrawalBox);
    Click(Box().claimAll);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), "Take everything? Kinds of items: 1.");
    Confirm();
    EXPECT_EQ(Held(Plank), 12);
    EXPECT_TRUE(Sees("Nothing is waiting for you."));
    Type("\x1b");
    EXPECT_FALSE(Profile().itemsWaiting.IsVisible());
    ExpectSynchronized();
}

TEST_F(SendingStory, AppliesAResponseAfterTheLoadingPopupHasClosed)
{
    AddReceivedItems("Bo", {{Ore, 20}, {Plank, 4}});
    Play(ann);
    Press(Profile().openWithdrawalBox);
    ExpectOneRequest([this] { ReceivedItem(0, 0).claim.click(); });
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::LoadingPopup))
        << "the second click waits for the first response";
    ReceivedItem(0, 1).claim.click();
    Popups::CloseAll();
    EXPECT_EQ(Held(Ore), 0);
    ExpectSynchronized();
    EXPECT_EQ(Held(Ore), 20);
    EXPECT_EQ(Held(Plank), 4);
}

SCREENSHOT(SendingStory, SendItemToPlayerPopup, PlayerNameEntry)
{
    Preferences::SetString("PlayersPreviouslySentItemsTo",
                           R"(["Bo","Wilhelmina of Far Eyja","Cara","Dag","Eydis Stormwake"])");
    server->Console.Run("clan-join Ann Lanternkeepers");
    ann.AddItem(Ore, 1234);
    Play(ann);
    Click(OpenItemPopup(Ore, "1000").sendToPlayer);
    Click(Form().previousPlayers[1].button);
}

SCREENSHOT(SendingStory, ItemWithdrawalPopup, ItemWithdrawalPlayerSection, ClaimableItemEntry)
{
    int amount = 1;
    for (const auto *sender : {"Wilhelmina of Far Eyja", "Bo", "Cara", "Dag"})
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (std::ssize(ann.ReceivedItems.Find({.Sender = sender})) < 10 && itemId % 7 != amount % 7)
                ann.ReceivedItems.Add(itemId, amount = amount * 7 % 100'003, sender);
    Play(ann);
    Press(Profile().openWithdrawalBox);
}
