#include "base/Record.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/PersistentData.h"
#include "messages/MarketMessages.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "screens/market/shops/PlayerShopEntry.h"
#include "screens/market/shops/PurchasePlayerShopItemPopup.h"
#include "screens/market/shops/ShopItemSelectionPopup.h"
#include "screens/market/shops/ViewPlayerShopPopup.h"
#include "state/market/PlayerShopManager.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/market/TradeStory.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;

namespace
{
const SyncCheck shop("own shop", [](const Player &serverPlayer, PracticeServer &) {
    if (const auto &shop = PlayerShopManager::Instance().LocalPlayerShopObject())
        EXPECT_EQ(WriteRecord(shop->ShopItems), WriteRecord(serverPlayer.Shop));
});

/// The player Ann has a shop. Sunniva's shop can be visited, and Runa buys from other players.
class PlayerShopStory : public TradeStory
{
protected:
    static ShopButtons &Shops() { return ActivePage<PlayerMarketPage>().front.shops; }
    ManageShopPopup &OwnShop() { return Popup<ManageShopPopup>(); }
    ViewPlayerShopPopup &OtherShop() { return Popup<ViewPlayerShopPopup>(); }
    PurchasePlayerShopItemPopup &Purchase() { return Popup<PurchasePlayerShopItemPopup>(); }
    ShopItemSelectionPopup &Form() { return Popup<ShopItemSelectionPopup>(); }

    void OpenMarket()
    {
        Open(Content::PlayerMarket);
        Synchronize();
    }
    void Await(const BaseHardPopup &popup)
    {
        ASSERT_TRUE(WaitUntil([&] { return popup.IsOpen(); }));
        AdvanceTime(0.3);
    }
    void Visit(const std::string &name)
    {
        Click(Shops().visitShop);
        Type(name + '\n'); // replaces the previous name
    }
    /// Offers an item in the player's own shop, through the form.
    void ListItem(const std::string &amount, const std::string &price)
    {
        Shops().offerItem.click();
        AdvanceTime(0.3);
        ASSERT_NO_FATAL_FAILURE(Await(Form()));
        Click(Form().items[0].item);
        Form().amount.field.edit(QString::fromStdString(amount));
        Click(Form().proceed); // an error message: the price is missing
        CloseMessage();
        Type(price);
        Click(Form().proceed);
        Confirm();
    }
    void LetRunaBuy(const std::string &amount)
    {
        const auto response = server->Console.Run("market-shop Runa Ann copper_ore " + amount);
        ASSERT_NE(response.find("has sent"), std::string::npos) << response;
    }
    static std::string LastToast()
    {
        auto &toasts = SoftPopupManager::Instance()->activeMessages;
        return toasts.Size() ? toasts[toasts.Size() - 1].message.Text() : "";
    }
    static JsonArray History()
    {
        return ParseJson(PersistentData::Read(TradingHistory::GetFilePath()).value_or("[]")).as_array();
    }
};
} // namespace

TEST_F(PlayerShopStory, FindsAnotherPlayersShopByName)
{
    ann.Gold = 331'000;
    Play(ann);
    OpenMarket();
    Visit("Nobody-at-all");
    EXPECT_EQ(NextMessage(), "Nobody here is called Nobody-at-all.");
    CloseMessage();
    server->WebApi.ForcedStatuses = {{"/PlayerMarket/shops/{player}", 503}};
    Visit("sunniva");
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    CloseMessage();
    server->WebApi.ForcedStatuses.clear();
    Visit("ann");
    EXPECT_EQ(NextMessage(), "This is your own shop, Ann.");
    CloseMessage();

    Visit("sunniva");
    ASSERT_NO_FATAL_FAILURE(Await(OtherShop()));
    EXPECT_EQ(OtherShop().title.Text(), "Sunniva's shop");
    Click(OtherShop().itemSlots[1].item);
    EXPECT_TRUE(Purchase().IsOpen() && OtherShop().IsTemporarilyHidden());
    Type("\x1b");
    AdvanceTime(0.3);
    ASSERT_TRUE(OtherShop().IsOpen()) << "the shop opens again";
    Click(OtherShop().itemSlots[1].item);
    Purchase().amount.field.edit("30");
    AdvanceTime(0.1);
    EXPECT_EQ(Purchase().cost.Text(), "Total: 240 gold");
    Click(Purchase().amount.field);
    Type("\n");
    Synchronize();
    EXPECT_EQ(Message(), "You have bought 30 × Copper ore from Sunniva.");
    EXPECT_FALSE(OtherShop().IsOpen());
    EXPECT_EQ(Held(Ore), 30);
    CloseMessage();

    Visit("Sunniva");
    ASSERT_NO_FATAL_FAILURE(Await(OtherShop()));
    Click(OtherShop().itemSlots[0].item);
    EXPECT_EQ(Purchase().amount.Amount(), 1);
    Click(Purchase().purchase);
    Confirm();
    EXPECT_EQ(Held(551), 1) << "the seal is bound to the buyer";
    EXPECT_EQ(Held(Gold), 760);
    EXPECT_EQ(History().size(), 2u);
    ExpectSynchronized();
}

TEST_F(PlayerShopStory, TheOwnShopSellsOnlineAndOffline)
{
    ann.AddItem(Ore, 60);
    Play(ann);
    OpenMarket();
    Click(Shops().ownShop);
    EXPECT_EQ(NextMessage(), Text("player_shop_is_empty"));
    CloseMessage();
    ASSERT_NO_FATAL_FAILURE(ListItem("50", "300"));
    ASSERT_TRUE(OwnShop().IsOpen()) << "the shop shows the new item";
    EXPECT_EQ(Held(Ore), 10);
    ASSERT_NO_FATAL_FAILURE(LetRunaBuy("10"));
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_EQ(LastToast(), "Runa has bought 10 × Copper ore in your shop.");
    EXPECT_EQ(OwnShop().itemSlots[0].amount.Text(), "Amount: 40");
    EXPECT_EQ(Held(Gold), 2925);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    QuitGame();
    server.reset();
    StartServer();
    ASSERT_NO_FATAL_FAILURE(LetRunaBuy("5"));
    ASSERT_NO_FATAL_FAILURE(LetRunaBuy("3"));
    StartGame();
    Play(*server->Players.Find("Ann"));
    AdvanceTime(1.5);
    EXPECT_EQ(LastToast(), "While you were away your shop sold 8 × Copper ore for 2.3K gold.");
    EXPECT_EQ(Held(Gold), 2925 + 2341);
    EXPECT_TRUE(StepUntil([&] { return server->Players.Find("Ann")->SoldWhileAway.empty(); }))
        << "the server must remove sales that were shown";

    OpenMarket();
    Click(Shops().ownShop);
    ASSERT_NO_FATAL_FAILURE(Await(OwnShop()));
    Click(OwnShop().itemSlots[0].item);
    Confirm();
    EXPECT_EQ(Held(Ore), 42);
    const auto history = History();
    ASSERT_EQ(history.size(), 2u);
    EXPECT_EQ(history[1].at("Gold"), 2341);
    EXPECT_EQ(history[1].as_object().size(), 7u);
    ExpectSynchronized();
}

TEST_F(PlayerShopStory, AFullShopAcceptsNoMoreItems)
{
    for (int itemId = 1; itemId <= SettingsDatabase::SharedSettings().MaxPlayerShopSlots; ++itemId)
        ann.Shop.push_back({.ItemId = itemId, .Amount = 1, .Price = 4});
    Play(ann);
    OpenMarket();
    Click(Shops().offerItem);
    EXPECT_EQ(NextMessage(), Text("player_shop_is_full"));
}

TEST_F(PlayerShopStory, AShopThatFailedToLoadAcceptsNoItems)
{
    ann.AddItem(Ore, 60);
    Play(ann);
    OpenMarket();
    server->WebApi.ForcedStatuses["/PlayerMarket/shops/{player}"] = 500;
    Shops().offerItem.click();
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    EXPECT_FALSE(Form().IsActive());
    CloseMessage();
    server->WebApi.ForcedStatuses.clear();
    ASSERT_NO_FATAL_FAILURE(ListItem("50", "300"));
    EXPECT_EQ(Held(Ore), 10) << "the shop is requested again";
}

TEST_F(PlayerShopStory, AppliesAResponseAfterTheShopWasClosed)
{
    ann.Shop = {{Ore, 20, 5}};
    Play(ann);
    OpenMarket();
    Click(Shops().ownShop);
    ASSERT_NO_FATAL_FAILURE(Await(OwnShop()));
    auto &gameServer = server->GameServer;
    std::function<void()> response;
    gameServer.Replace<RemovePlayerShopItemMessage>([&](auto &session, const auto &request) {
        response = [&gameServer, &session, request] {
            session.Player->AddItem(Ore, 20);
            session.Player->Shop.clear();
            gameServer.Send(session, request);
        };
    });
    Click(OwnShop().itemSlots[0].item);
    Confirm();
    AdvanceTime(6);
    Popups::CloseAll();
    ASSERT_TRUE(response);
    response();
    ExpectSynchronized();
    EXPECT_EQ(Held(Ore), 20);
}

SCREENSHOT(PlayerShopStory, ManageShopPopup, ShopManagentItemSlotEntry)
{
    ann.Shop = {{Ore, 1500, 7}, {337, 1, 1'999'999'999}, {Greatsword, 3, 1200}};
    Play(ann);
    OpenMarket();
    Click(Shops().ownShop);
    Await(OwnShop());
}

SCREENSHOT(PlayerShopStory, ViewPlayerShopPopup)
{
    Play(ann);
    OpenMarket();
    Visit("Sunniva");
    Await(OtherShop());
}

SCREENSHOT(PlayerShopStory, PurchasePlayerShopItemPopup)
{
    ann.Gold = 2000;
    Play(ann);
    OpenMarket();
    Visit("Sunniva");
    Await(OtherShop());
    Click(OtherShop().itemSlots[1].item);
}

SCREENSHOT(PlayerShopStory, ShopItemSelectionPopup, ShopPseudoInventoryItem)
{
    int amount = 1;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (ann.Inventory.OccupiedSlotCount() < 40)
            ann.AddItem(itemId, amount = amount * 7 % 100'003);
    Play(ann);
    OpenMarket();
    Click(Shops().offerItem);
    Await(Form());
    Click(Form().items[2].item);
}

SCREENSHOT(PlayerShopStory, PlayerShopEntry)
{
    Play(ann);
    Alone<PlayerShopEntry>().Setup("Wilhelmina of Far Eyja", {Ore, 1500, 7});
}
