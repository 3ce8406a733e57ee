#include "data/items/ItemUse.h"
#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

/// The player combines boss pages into a scroll, and then the server adds coal. The coal's slot shows whether
/// the pages were removed first.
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
        int pages; ///< How many boss pages of each type the player has.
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
