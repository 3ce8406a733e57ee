#include "data/items/ItemUse.h"
#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

/// The server has read that she joined her pages, and then gives her something. That lies in a place which
/// depends on how many pages are gone.
TEST(PredictedBelongings, CountADeedAsReadWhenTheServerHasReadThatVeryOne)
{
    constexpr int places = int(std::size(ItemUse::BossPages));
    const auto joinPages = [] {
        Inventory().Prediction.Predict(ActivateItemMessage{.ItemId = ItemUse::BossPages[0], .Amount = 1},
                                       ItemUse::JoinPages(1));
        Requests::RequestSync();
    };
    const struct {
        const char *sheThen;
        int pages; ///< of each kind
        std::function<void()> act;
        int placeOfGift;
    } cases[] = {
        {"waits", 1, [] {}, 1},
        {"drinks, which travels as the same kind of message", 1,
         [] { NetworkClient::SendData(ActivateItemMessage{.ItemId = HasteDraught, .Amount = 1}); }, 1},
        {"joins the next ones", 2, joinPages, places + 1},
    };
    for (const auto &[sheThen, pages, act, placeOfGift] : cases) {
        SCOPED_TRACE(sheThen);
        auto ann = SamplePlayer();
        for (const int page : ItemUse::BossPages)
            ann.AddItem(page, pages);
        SignedInPlayer game(ann);
        joinPages();
        act();
        game.Receive(ReceivePetsInfoMessage()); // the question behind the first deed
        game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
        EXPECT_EQ(Inventory().Slots().SlotOf(Coal), placeOfGift);
    }
}

/// A press that fails is soon found. What the server tells afterwards has to arrive all the same.
TEST(PredictedBelongings, RefuseADeedOfWhichNobodyCouldTellWhenItIsRead)
{
    SignedInPlayer game(SamplePlayer());
    EXPECT_THROW(Inventory().Prediction.Predict(SetTaskLoadoutMessage(), ItemExchange()), std::logic_error);
    game.Receive(InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1});
    EXPECT_TRUE(Inventory().ContainsItem(Coal));
}
