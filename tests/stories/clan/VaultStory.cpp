/*
 * Follows a clan's shared vault from the first deposit to buying a house and an upgrade, mostly
 * through the real widgets. Ann is the client under test, while Bo joins as a second client whose
 * received messages show what the server passes on. The helpers find tabs and item tiles at run
 * time and wait for the server after each action. Midway the server is torn down and started
 * again, so the later steps rely on what it has saved. The screenshots reuse the same helpers.
 */
#include "data/clan/HouseDatabase.h"
#include "messages/ItemMessages.h"
#include "screens/clan/GuildHousesPopup.h"
#include "screens/clan/HouseInfoPopup.h"
#include "screens/clan/VaultItemInteractionPopup.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/player/PlayerHeader.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "server/NetworkSimulation.h"
#include "server/clan/Clans.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/clan/ClanStory.h"
#include "ui/navigation/GameFrame.h"

using namespace SampleItems;

namespace
{
// Only the items are compared here. The gold in the vault needs its own expectation in a test.
const SyncCheck vault("vault", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *clientClan = GuildManager::FindOurGuild();
    const auto *serverClan = server.Clans.FindByPlayer(serverPlayer);
    // The client's copy is empty until it has requested the vault.
    if (clientClan && serverClan && !clientClan->Vault.Items.IsEmpty())
        EXPECT_EQ(clientClan->Vault.Items, serverClan->Guild.Vault.Items);
});

/// The player Ann leads the clan Tidewalkers, which has no house yet.
class VaultStory : public ClanStory
{
protected:
    void PlayAsLeader()
    {
        server->Console.Run("clan-join Ann Tidewalkers leader");
        // Each stack is larger than what the test deposits, for example 45 planks against 44, so
        // the item keeps its inventory slot afterwards. Everything is set before Play, so the
        // client receives it when it signs in.
        ann.Gold = 8000;
        for (const auto &[itemId, amount] :
             std::initializer_list<ItemStack>{{Plank, 45}, {Ore, 30}, {Loaf, 3}})
            ann.AddItem(itemId, amount);
        Play(ann);
        OpenClan();
    }
    void OpenTab(ViewModel &panel)
    {
        // Tries the tabs in turn until the wanted panel is active, so callers need not know its
        // position. A panel that is already open stays as it is, and the tab count ends the search
        // if none matches.
        for (int tab = 0; !panel.IsActive() && tab < Page().Panels()->GetTabCount(); ++tab)
            Page().EnterClanPage(tab);
        Synchronize();
        ASSERT_TRUE(panel.IsActive());
    }
    static GameFrame &Frame()
    {
        // The cast is unchecked, so this may be called only while the game frame is the parent
        // view model.
        return *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
    }
    // For buttons whose effect depends on the server: the click is followed by a full exchange and
    // then 0.3 seconds of game time for the interface to catch up.
    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }
    void Deposit(const Widget &item, std::string_view amount)
    {
        Click(item);
        auto &popup = Popup<InventoryItemInteractionPopup>();
        // The field must have the focus before the amount is typed.
        Click(popup.amount.field);
        Type(amount);
        Press(popup.sendToVault);
        EXPECT_FALSE(popup.IsOpen());
    }
    void DepositItem(int itemId, std::string_view amount)
    {
        // The item must be in the inventory, because its slot is used directly as the index of the
        // tile. The cast to the side panel throws if another panel is shown there.
        const int slot = PlayerData::Instance().Inventory.GetItemSlot(ItemDatabase::GetItem(itemId));
        Deposit(dynamic_cast<InventorySidePanel &>(Frame().sidePanel[0]).grid.tiles[size_t(slot)].square,
                amount);
    }
    static Guild &Clan() { return GuildManager::GetOurGuild(); }
    // The experience of the first mining task with the current bonuses applied, which makes the
    // effect of a house measurable. That task must exist, as the result of the lookup is
    // dereferenced at once.
    static float OreExperience()
    {
        auto &tasks = TaskManager::Instance();
        return tasks.GetExperiencePerCompletion(*tasks.FindTask(TaskType::Mining, 0));
    }
};
} // namespace

TEST_F(VaultStory, TheVaultPaysForAHouseAndCreditsForAnUpgrade)
{
    auto &bo = AddPlayer("Bo");
    server->Console.Run("clan-join Bo Tidewalkers");
    PlayAsLeader();
    auto other = Join(bo);
    OpenTab(Page().vault);
    EXPECT_TRUE(Page().vault.emptyText.IsVisible());
    EXPECT_FALSE(Page().vault.gold.IsInteractable());
    DepositItem(Plank, "44");
    DepositItem(Loaf, "2");
    DepositItem(Ore, "10");
    Deposit(dynamic_cast<PlayerHeader &>(Frame().status[0]).gold.goldButton, "6000");
    EXPECT_EQ(Clan().Vault.Gold, 6000);
    EXPECT_TRUE(Page().vault.gold.IsInteractable());
    // Planks, loaves and ore make three kinds. The 6000 gold takes up no slot.
    EXPECT_EQ(Page().vault.usedSlots.Text(), "Kinds of items: 3 / 30");
    // The order matches the deposits above. Gold travels in the same message as the items, with
    // Gold as its item id.
    for (const int itemId : {Plank, Loaf, Ore, Gold})
        EXPECT_EQ(other.Await<SendItemToGuildMessage>().ItemId, itemId);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    Click(Page().vault.items[0].square);
    auto &popup = Popup<VaultItemInteractionPopup>();
    popup.amount.slider.move(0.09); // 3.96 of 44, which is rounded to 4
    EXPECT_EQ(popup.amount.Amount(), 4);
    Press(popup.withdraw);
    // 45 - 44 + 4 leaves 5 planks with Ann, and 44 - 4 leaves 40 in the vault.
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Plank), 5);
    EXPECT_EQ(Clan().Vault.Items.At(Plank), 40);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    Press(Page().vault.manage);
    Click(Popup<InventoryManagementPopup>().sort);
    Confirm();
    Synchronize();
    // Planks were deposited first, so finding the loaf in front proves that the new order has
    // reached the client.
    EXPECT_EQ(Clan().Vault.Items.begin()->first, Loaf) << "food is sorted before ores and planks";
    EXPECT_TRUE(other.Await<AutoSortItemsMessage>().IsClanVault);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    // After a new sign-in the client has not loaded the vault. The house can still be paid from it.
    QuitGame();
    server.reset();
    StartServer();
    server->Console.Run("clan-credits Tidewalkers 1200");
    StartGame();
    // The player is looked up again because the earlier objects belonged to the server that has
    // been destroyed.
    Play(*server->Players.Find("Ann"));
    EXPECT_FLOAT_EQ(OreExperience(), 11);
    OpenClan();
    Press(Page().clan.house.upgrade);
    auto &houses = Popup<GuildHousesPopup>();
    Click(houses.houses[0].button);
    auto &details = Popup<HouseInfoPopup>();
    ASSERT_TRUE(details.IsOpen());
    EXPECT_FALSE(houses.IsOpen());
    // Escape closes the details and brings back the list that opening them had closed. Both
    // references stay usable while their popups are closed.
    Type("\x1b");
    ASSERT_TRUE(houses.IsOpen()) << "the list opens again";
    Click(houses.houses[0].button);
    Press(details.purchase);
    EXPECT_FALSE(houses.IsOpen() || details.IsOpen());
    EXPECT_EQ(Clan().House(), HouseDatabase::GuildHouseList[0]);
    // The house raises the experience of the same task from 11 to 11.2.
    EXPECT_FLOAT_EQ(OreExperience(), 11.2F);
    OpenTab(Page().vault);
    // Paying for the house used up one of the three kinds completely, and the house raises the
    // limit from 30 to 40.
    EXPECT_EQ(Page().vault.usedSlots.Text(), "Kinds of items: 2 / 40");
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    server->Console.Run("clan-level Tidewalkers woodcutting 10");
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    EXPECT_FLOAT_EQ(tasks.GetCurrentTaskTime(), 4);
    OpenTab(Page().upgrades);
    // Both clicks belong inside the callback, since the purchase as a whole may cause only one
    // request. The entry is found by its icon, so its place in the list does not matter.
    ExpectOneRequest([&] {
        for (auto &entry : Page().upgrades.upgrades)
            if (entry.icon.Icon() == "UpgradeIcons/clan_upgrade_gatherers")
                entry.button.click();
        Click(Popup<ShopPurchaseConfirmationPopup>().confirm);
    });
    Synchronize();
    NetworkSimulation::Delay = 0;
    // The upgrade shortens the task that is already running by 5 percent, from 4 to 3.8 seconds,
    // without a new request for it.
    EXPECT_FLOAT_EQ(tasks.GetCurrentTaskTime(), 3.8F);
    EXPECT_EQ(Clan().ClanCredits, 100);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    StayOffline("Ann", std::chrono::minutes(5));
    EXPECT_TRUE(Clan().UpgradeIsUnlocked(UpgradeType::clan_upgrade_gatherers));
}

SCREENSHOT(VaultStory, GuildVaultUI)
{
    auto &clan = server->Clans.Find("Tidewalkers")->Guild;
    clan.SetPurchasedClanVaultSlots(clan.GetMaxPurchasableVaultSlots());
    // Multiplying by 7 modulo the prime 100003 gives varied amounts: 7, 49, 343, 2401, 16807, then
    // 117649 - 100003 = 17646. The result can never become 0, and the product stays far below the
    // limit of int.
    int amount = 1;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (int(clan.Vault.Items.Size()) < clan.GetMaxStorageCount())
            clan.Vault.AddItem(*item, amount = amount * 7 % 100'003);
    clan.Vault.SetupGold(1'234'567);
    PlayAsLeader();
    OpenTab(Page().vault);
}

SCREENSHOT(VaultStory, VaultItemInteractionPopup)
{
    PlayInAClan("leader");
    // This clan's vault must already hold at least two kinds of items, as the second one is
    // opened.
    OpenTab(Page().vault);
    Click(Page().vault.items[1].square);
}

SCREENSHOT(VaultStory, GuildUpgradesUI, ClanUpgradeEntry)
{
    PlayInAClan("leader");
    OpenTab(Page().upgrades);
}

SCREENSHOT(VaultStory, GuildHousesPopup, GuildHouseEntry)
{
    PlayInAClan("leader");
    Press(Page().clan.house.upgrade);
}

SCREENSHOT(VaultStory, HouseInfoPopup)
{
    PlayInAClan("leader");
    Press(Page().clan.house.upgrade);
    Click(Popup<GuildHousesPopup>().houses[1].button);
}
