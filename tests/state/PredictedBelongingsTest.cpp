#include "data/items/ItemUse.h"
#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

/// The player joins pages of a book into one item. The slot of the next item that the server adds depends on
/// how many pages are gone by then.
TEST(PredictedBelongings, RemovesAPendingActionWhenTheServerHasProcessedIt)
{
    constexpr int pageTypes = int(std::size(ItemUse::BossPages));
    const auto joinPages = [] {
        Inventory().Prediction.Predict(ActivateItemMessage{.ItemId = ItemUse::BossPages[0], .Amount = 1},
                                       ItemUse::CombinePages(1));
        Requests::RequestSync();
    };
    const struct {
        const char *name;
        int pages; ///< Number of each type of page.
        std::function<void()> act;
        int expectedSlot;
    } cases[] = {
        {"does nothing", 1, [] {}, 1},
        {"uses a potion, which sends the same type of message", 1,
         [] { NetworkClient::SendData(ActivateItemMessage{.ItemId = HasteDraught, .Amount = 1}); }, 1},
        {"joins more pages", 2, joinPages, pageTypes + 1},
    };
    for (const auto &[name, pages, act, expectedSlot] : cases) {
        SCOPED_TRACE(name);
        auto ann = SamplePlayer();
        for (const int page : ItemUse::BossPages)
            ann.AddItem(page, pages);
        SignedInPlayer game(ann);
        joinPages();
        act();
        game.Receive(ReceivePetsInfoMessage()); // Response to the sync request after the first action.
        game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
        EXPECT_EQ(Inventory().Slots().SlotOf(Coal), expectedSlot);
    }
}

/// A programming error must be found at the first click. Later server messages must still be handled.
TEST(PredictedBelongings, RejectsAPredictionThatIsNeverAcknowledged)
{
    SignedInPlayer game(SamplePlayer());
    EXPECT_THROW(Inventory().Prediction.Predict(SetTaskLoadoutMessage(), ItemExchange()), std::logic_error);
    game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
    EXPECT_TRUE(Inventory().ContainsItem(Coal));
}
