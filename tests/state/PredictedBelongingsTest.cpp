#include "data/items/ItemUse.h"
#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

/// Combining boss pages, which are items, takes one page of each kind and can free their slots. So the slot
/// of the coal that is added afterwards shows how many of the player's actions were applied before.
TEST(PredictedBelongings, RemovesAPendingActionWhenTheServerHasProcessedIt)
{
    constexpr int pageTypes = int(std::size(ItemUse::BossPages));
    const auto combinePages = [] {
        Inventory().Prediction.Predict(ActivateItemMessage{.ItemId = ItemUse::BossPages[0], .Amount = 1},
                                       ItemUse::CombinePages(1));
        Requests::RequestSync();
    };
    const struct {
        const char *name;
        int pages; ///< The player's amount of each kind of page.
        std::function<void()> act;
        int expectedSlot;
    } cases[] = {
        {"does nothing", 1, [] {}, 1},
        {"uses a potion, which sends the same type of message", 1,
         [] { NetworkClient::SendData(ActivateItemMessage{.ItemId = HasteDraught, .Amount = 1}); }, 1},
        {"combines more pages", 2, combinePages, pageTypes + 1},
    };
    for (const auto &[name, pages, act, expectedSlot] : cases) {
        SCOPED_TRACE(name);
        auto ann = SamplePlayer();
        for (const int page : ItemUse::BossPages)
            ann.AddItem(page, pages);
        SignedInPlayer game(ann);
        combinePages();
        act();
        game.Receive(ReceivePetsInfoMessage()); // Response to the sync request after the first action.
        game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
        EXPECT_EQ(Inventory().Slots().SlotOf(Coal), expectedSlot);
    }
}

/// `Predict` throws for a message type that the server never acknowledges. Later messages from the server
/// must still be handled.
TEST(PredictedBelongings, RejectsAPredictionThatIsNeverAcknowledged)
{
    SignedInPlayer game(SamplePlayer());
    EXPECT_THROW(Inventory().Prediction.Predict(SetTaskLoadoutMessage(), ItemExchange()), std::logic_error);
    game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
    EXPECT_TRUE(Inventory().ContainsItem(Coal));
}
