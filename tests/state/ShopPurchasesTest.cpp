#include "state/shop/ShopPurchases.h"

#include "messages/ItemMessages.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/LoadingPopup.h"

using enum UpgradeType;

namespace
{
enum : int { ArcheryCape = 54, SecondCape = 55 };

/// Tests purchases whose confirmation arrives after the player has opened another page.
class ShopPurchasesTest : public PlayerTest
{
protected:
    void SignInWith(std::int64_t gold)
    {
        sample.Gold = gold;
        SignIn();
        RecordEvents("achieved", Achievements::OnEarned);
    }
    static const ShopItem &Listing(RewardType type, int entityId)
    {
        const auto &all = ShopDatabase::SortedShopItems;
        return **std::ranges::find_if(all, [&](const ShopItem *listing) {
            return listing->RewardType == type && listing->EntityId == entityId;
        });
    }
    PurchaseShopItemMessage Buy(RewardType type, int entityId, int amount = 1)
    {
        game->shopPurchases.Buy(Listing(type, entityId), amount);
        return game->sent.Take<PurchaseShopItemMessage>();
    }
    PurchaseShopItemMessage Buy(UpgradeType type) { return Buy(RewardType::Upgrade, int(type)); }
    void Refuse() { game->Receive(ErrorMessage{.Error = ErrorType::ShopPurchaseFailed}); }

    std::int64_t Amount(int itemId) const { return game->player.GetItemAmount(itemId); }
    int Tiers(UpgradeType type) const { return game->player.GetOwnedTierCount(type); }
};
} // namespace

TEST_F(ShopPurchasesTest, SecondClickSendsNothingWhileTheFirstIsUnanswered)
{
    sample.AddItem(Plank, 40);
    SignInWith(20'000);
    const auto first = Buy(upgrade_housing);
    EXPECT_EQ(Tiers(upgrade_housing), 0);
    const auto &loading = *game->popups.GetPopup<LoadingPopup>();
    Clock::Step(7);
    Clock::Step(0.5);
    game->shopPurchases.Buy(Listing(RewardType::Upgrade, int(upgrade_housing)), 1);
    EXPECT_TRUE(game->sent.IsEmpty());
    EXPECT_TRUE(loading.IsOpen());
    game->Receive(first);
    EXPECT_FALSE(loading.IsOpen());
    EXPECT_EQ(Amount(Gold), 17'500);
    EXPECT_EQ(TakeEvents(), "achieved BuyUpgrade, achieved PurchaseFirstHouse");
    game->Receive(Buy(upgrade_housing));
    EXPECT_EQ(Amount(Gold), 5'500);
    EXPECT_EQ(Amount(Plank), 0);
    EXPECT_EQ(TakeEvents(), "achieved BuyUpgrade, achieved PurchaseLastHouse");
}

TEST_F(ShopPurchasesTest, ResponseMatchesItsRequest)
{
    SignInWith(200'000);
    Buy(RewardType::Item, Arrow, 50); // The server ignores this request.
    const auto arrows = Buy(RewardType::Item, Arrow, 30);
    const auto eating = Buy(upgrade_automatic_eating);
    const auto cape = Buy(RewardType::MasteryCape, ArcheryCape);
    EXPECT_EQ(Amount(Arrow), 0);
    game->Receive(ReceivePetsInfoMessage()); // Response to the sync request between the purchases.
    game->Receive(arrows);
    EXPECT_EQ(Amount(Arrow), 30);
    game->Receive(eating);
    EXPECT_EQ(Tiers(upgrade_automatic_eating), 1);
    game->Receive(cape);
    EXPECT_EQ(Amount(ArcheryCape), 1);
    EXPECT_EQ(Amount(Gold), 200'000 - 120 - 4'000 - 80'000);

    for (const auto &late : {cape, eating}) // No request is unanswered any more.
        game->Receive(late);
    EXPECT_EQ(Amount(SecondCape), 0);
    EXPECT_EQ(Amount(Gold), 115'880);
}

TEST_F(ShopPurchasesTest, RejectedPurchaseDoesNotTakeAnotherResponse)
{
    SignInWith(10'000);
    Buy(upgrade_automatic_eating);
    Refuse();
    game->AcknowledgeRequests();
    const auto looting = Buy(upgrade_automatic_looting);
    auto unknown = looting;
    unknown.Amount = 2; // Matches no request, so it counts as the response to the oldest one.
    game->Receive(unknown);
    EXPECT_EQ(Tiers(upgrade_automatic_eating), 0);
    EXPECT_EQ(Tiers(upgrade_automatic_looting), 1);
    Refuse(); // No request is unanswered.
    EXPECT_EQ(Amount(Gold), 7'000);
}
