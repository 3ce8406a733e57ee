#include "data/inventory/InventoryLimits.h"
#include "messages/MarketMessages.h"
#include "server/market/Market.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using enum ErrorType;

namespace
{
/// Sunniva sells 20 pieces of ore for 10 gold each. Ada has 1000 gold.
class PlayerShopsTest : public ServerTest
{
protected:
    PlayerShopsTest()
    {
        ada.GameMode = GameMode::Default;
        ada.IsVerified = true;
        ada.Gold = 1000;
        seller.Shop = {{Ore, 20, 10}};
        SignIn();
    }

    void Ask(int amount, int price, const std::string &owner = "sunniva")
    {
        client->Send(PurchasePlayerShopItemMessage{
            .ShopOwnerName = owner, .ItemAmount = amount, .ItemId = Ore, .ItemPrice = price});
    }
    bool Buys(int amount, int price)
    {
        Ask(amount, price);
        return client->Receive<PurchasePlayerShopItemResponseMessage>().Success;
    }
    std::optional<ErrorType> List(int itemId, int amount, int price)
    {
        return server->Bots[BotName::Sunniva].Send(
            AddItemToPlayerShopMessage{.ListedItem = {.ItemId = itemId, .Amount = amount, .Price = price}});
    }

    Player &seller = server->Bots[BotName::Sunniva].Player;
};
} // namespace

TEST_F(PlayerShopsTest, SellOnlyListedItemsThatFit)
{
    const auto purse = seller.Gold;
    EXPECT_FALSE(Buys(5, 9));
    EXPECT_FALSE(Buys(21, 10));
    ada.AddItem(Ore, InventoryLimits::MaxStack());
    EXPECT_FALSE(Buys(1, 10));
    ada.Inventory = {};
    seller.Gold = InventoryLimits::MaxStack();
    EXPECT_FALSE(Buys(1, 10));
    seller.Gold = purse;
    EXPECT_EQ(ada.Gold, 1000);

    EXPECT_TRUE(Buys(20, 10));
    EXPECT_EQ(ada.Gold, 800);
    EXPECT_EQ(seller.Gold, purse + 195);
    EXPECT_EQ(server->Market.Tax(), 5);
    EXPECT_TRUE(seller.Shop.empty());

    for (const auto *owner : {"Ada", "Nobody"}) {
        Ask(1, 10, owner);
        EXPECT_EQ(client->Receive<ErrorMessage>().Error, GenericFailure) << owner;
    }
    seller.Shop = {{Ore, 20, 1000}};
    Ask(1, 1000);
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, GenericFailure) << "she has too little gold";
    ada.GameMode = GameMode::Ironman;
    Ask(1, 1);
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, IronmenCantDoThis);
}

TEST_F(PlayerShopsTest, ABotFillsUpItsShop)
{
    seller.Shop.clear();
    server->Bots.EnableHabits("market");
    EXPECT_EQ(seller.Shop.size(), 4u);
}

TEST_F(PlayerShopsTest, HaveEightSlotsAndOnePerItem)
{
    seller.Inventory = {};
    seller.AddItem(551, 1);
    seller.AddItem(Ore, 9);
    seller.AddItem(Plank, 9);
    EXPECT_EQ(List(551, 1, 1), GenericFailure) << "it cannot be traded";
    EXPECT_EQ(List(Ore, 1, 1), GenericFailure) << "there is some already";
    EXPECT_EQ(List(Plank, 10, 1), GenericFailure);
    EXPECT_EQ(List(Plank, 1, 0), GenericFailure);
    EXPECT_EQ(List(Plank, 9, 30), std::nullopt);
    EXPECT_EQ(seller.GetItemAmount(Plank), 0);
    while (seller.Shop.size() < 8)
        seller.Shop.push_back({Loaf, 1, 1});
    seller.AddItem(Tin, 1);
    EXPECT_EQ(List(Tin, 1, 1), GenericFailure);

    auto &owner = server->Bots[BotName::Sunniva];
    EXPECT_EQ(owner.Send(RemovePlayerShopItemMessage{.ItemId = Tin}), GenericFailure);
    EXPECT_EQ(owner.Send(RemovePlayerShopItemMessage{.ItemId = Plank}), std::nullopt);
    EXPECT_EQ(seller.GetItemAmount(Plank), 9);
}

TEST_F(PlayerShopsTest, CombineManyOfflineSales)
{
    ada.SoldWhileAway.assign(4000, {Ore, 1, 10});
    ada.SoldWhileAway.push_back({Ore, 2, 12});
    const auto sold = SignIn().ItemsSoldOffline;
    ASSERT_EQ(sold.size(), 2u);
    EXPECT_EQ(sold[0].Amount, 4000);
}
