/*
 * Runs the forms for sending items and claiming withdrawals against a signed-in sample player. A
 * test acts on a popup, then reads the message shown to the player, the question in the shared
 * confirmation popup, or the outgoing messages collected in `game.sent`. Server replies are
 * simulated with `game.Receive`. Since these popups and the outgoing messages last for the whole
 * test, several tests close or clear them between steps.
 */
#include "screens/market/sending/SendItemToPlayerPopup.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "messages/MarketMessages.h"
#include "screens/items/ItemActions.h"
#include "screens/items/ItemPopups.h"
#include "screens/market/MarketPopups.h"
#include "screens/market/sending/Withdrawals.h"
#include "screens/market/shops/PurchasePlayerShopItemPopup.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"

using namespace SampleItems;
using ItemDatabase::GetItem;
using LocalizationManager::GetLocalizedValue;

namespace
{
/// The player Ann has 30 ore and 50 gold.
class SendItemToPlayerTest : public testing::Test
{
protected:
    // The popups must be registered before a test runs, because the helpers dereference the result
    // of `GetPopup` without a check.
    SendItemToPlayerTest()
    {
        UseEnglish();
        RegisterItemPopups(game.popups);
        RegisterMarketPopups(game.popups);
    }
    ~SendItemToPlayerTest() override { Preferences::DeleteAll(); }

    SendItemToPlayerPopup &Form() { return *game.popups.GetPopup<SendItemToPlayerPopup>(); }
    // Tries to send 10 ore to the given name and returns the message shown, or an empty string if
    // there is none. Closing all popups first keeps the result of an earlier attempt from being
    // mistaken for this one.
    std::string SendTo(const std::string &name)
    {
        game.popups.CloseAllActivePopups();
        Form().Setup(Ore, 10);
        Form().username.Change(name);
        Form().OnSendButtonPressed();
        return game.Message();
    }
    bool IsConfirmationOpen() const { return game.popups.GetPopup<ConfirmationPopup>()->IsOpen(); }

    SignedInPlayer game{SamplePlayer({{Ore, 30}, {Gold, 50}})};
};
} // namespace

TEST_F(SendItemToPlayerTest, ShowsWhyAnItemCannotBeSent)
{
    // The comparison with the player's own name ignores case, so "aNN" counts as Ann.
    EXPECT_EQ(SendTo("aNN"), GetLocalizedValue("cant_send_item_to_self"));
    // Thirty characters is the longest name accepted: 31 lead to no confirmation, 30 do. Neither
    // shows a message.
    EXPECT_EQ(SendTo(std::string(31, 'x')), "");
    EXPECT_FALSE(IsConfirmationOpen());
    EXPECT_EQ(SendTo(std::string(30, 'x')), "");
    EXPECT_TRUE(IsConfirmationOpen());
    Form().Setup(Gold, 50); // Gold cannot be traded on the market, but it can be sent.
    Form().username.Change("Bo");
    Form().OnSendButtonPressed();
    // The message leaves only after this acceptance; pressing the send button merely opens the
    // question.
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    const auto sent = game.sent.Take<SendItemToPlayerMessage>();
    EXPECT_EQ(sent.ItemAmount, 50);
    EXPECT_EQ(sent.UserReceivingItem, "Bo");
    EXPECT_EQ(game.player.Inventory.Gold(), 50) << "until the server has confirmed it";
}

TEST_F(SendItemToPlayerTest, AsksGuestsToRegisterBeforeTheySendOrBuy)
{
    game.guestMode.UpdateGuestStatus(true, false);
    // A reference, so that later checks read the popup's current text.
    const auto &question = game.popups.GetPopup<ConfirmationPopup>()->question;
    ItemActions::SendToPlayer({GetItem(Ore), 10, {}});
    EXPECT_EQ(question.Text(), GetLocalizedValue("you_need_to_be_registered"));
    EXPECT_FALSE(Form().IsOpen());

    // Closes the first question, so that the one found open below must come from the purchase.
    game.popups.CloseAllActivePopups();
    auto &purchase = *game.popups.GetPopup<PurchasePlayerShopItemPopup>();
    purchase.Setup("Bo", {.ItemId = Ore, .Amount = 1, .Price = 5});
    purchase.purchase.click();
    EXPECT_TRUE(IsConfirmationOpen());
    EXPECT_EQ(question.Text(), GetLocalizedValue("you_need_to_be_registered"));
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(SendItemToPlayerTest, ReducesTheAmountWithTheInventory)
{
    Form().Setup(Ore, 25);
    // 30 ore less 10 leaves 20, which is below the chosen 25, so the form lowers its amount to 20.
    // Once the remaining 20 are gone, it closes.
    game.player.Inventory.RemoveItem(GetItem(Ore), 10);
    EXPECT_EQ(Form().amount.Amount(), 20);
    game.player.Inventory.RemoveItem(GetItem(Ore), 20);
    EXPECT_FALSE(Form().IsOpen());
}

TEST_F(SendItemToPlayerTest, ShowsHowManySlotsClaimedItemsNeed)
{
    const auto questionText = [&] { return game.popups.GetPopup<ConfirmationPopup>()->question.Text(); };
    game.Receive(ReceiveWithdrawableItemsFromPlayersMessage{
        .Items = {{"Bo", {{Ore, 1}, {Gold, 5}}}, {"Cara", {{Plank, 1}, {Ore, 2}, {99'999, 1}}}}});
    // Ann already owns ore and gold, so Bo's two items need no new slot and the question mentions
    // none. Of Cara's items, plank is new to her and ore is not, hence "2" items and "1" slot
    // further down.
    Withdrawals::ClaimAllByPlayer("Bo");
    EXPECT_EQ(questionText(), GetLocalizedValue("claim_all_confirmation2", "2", "Bo"));
    Withdrawals::ClaimAllByPlayer("Cara");
    EXPECT_EQ(game.Message(), GetLocalizedValue("operation_couldnt_be_completed")) << "one is unknown";
    game.popups.CloseAllActivePopups();
    // The unknown item blocks the claim of everything from Cara. It has to be discarded, and the
    // server has to confirm that, before the other two can be claimed.
    game.withdrawalBox.Discard(99'999, "Cara");
    game.Receive(DiscardedItemFromWithdrawalBoxMessage());
    Withdrawals::ClaimAllByPlayer("Cara");
    EXPECT_EQ(questionText(), GetLocalizedValue("claim_all_confirmation", "2", "Cara", "1"));

    // Fills the inventory with other items but leaves out plank, so that claiming it still needs a
    // slot of its own.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Plank && itemId != Gold)
            game.player.Inventory.AddItem(*item, 1, false);
    // Drops messages from the earlier steps, so that the final check concerns `ClaimAll` alone.
    game.sent.Clear();
    game.popups.CloseAllActivePopups();
    Withdrawals::ClaimAll();
    EXPECT_EQ(game.Message(), GetLocalizedValue("inventory_cant_fit_items"));
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(SendItemToPlayerTest, ConfirmsAgainIfMoreItemsWouldBeDiscarded)
{
    auto &confirmation = *game.popups.GetPopup<ConfirmationPopup>();
    const SendItemToPlayerMessage gift{
        .ItemId = Ore, .ItemAmount = 5000, .UserSendingItem = "Bo", .UserReceivingItem = "Ann"};
    game.Receive(ReceiveWithdrawableItemsFromPlayersMessage{.Items = {{"Bo", {{Ore, 1}}}}});
    Withdrawals::Discard({Ore, 1}, "Bo");
    // The gift arrives while the question about discarding 1 ore is open, which raises the amount
    // at stake to 5001.
    game.Receive(gift);
    game.sent.Clear();
    // This acceptance was given for the old amount, so it sends nothing and the question returns
    // with the new total. Only the second acceptance sends the discard.
    confirmation.accept.click();
    EXPECT_TRUE(game.sent.IsEmpty());
    EXPECT_TRUE(IsConfirmationOpen());
    EXPECT_NE(confirmation.question.Text().find("5001"), std::string::npos) << confirmation.question.Text();
    confirmation.accept.click();
    game.sent.Take<DiscardItemFromWithdrawalBoxMessage>();
}
