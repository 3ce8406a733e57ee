#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/items/EnchantmentCreationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "screens/player/BoostBreakdownPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "screens/skilling/SymbolEnchantmentCreationPopup.h"
#include "screens/skilling/UITaskEnchantment.h"
#include "screens/skilling/WeaponUpgradePopup.h"
#include "session/ReceivedMessages.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

using namespace SampleItems;

namespace
{
enum { TideSymbol = 45, TideRing = 46, EnchantedTideRing = 47, PaleGemstone = 225, MiningScroll = 436 };

class InstantTasksStory : public Story
{
protected:
    static SkillingContentPage &Page() { return ActivePage<SkillingContentPage>(); }
    UITask &Tile(std::string_view taskName)
    {
        for (const auto &[position, tile] : Page().StoredUITasks)
            if (tile->Task.Name == taskName)
                return *tile;
        throw std::invalid_argument("No such tile");
    }
    /// Opens the page and the tab, and clicks the task.
    void ClickTask(Content page, int tab, std::string_view taskName)
    {
        Open(page, tab);
        Click(Tile(taskName).button);
    }
    void Confirm() { Click(Popup<ConfirmationPopup>().accept); }
    static PlayerData &Client() { return PlayerData::Instance(); }
    static bool Wears(int itemId) { return Client().Equipment.ItemIsEquipped(itemId, false); }

    Player &ann = AddPlayer("Ann");
};
} // namespace

TEST_F(InstantTasksStory, AnEnchantedRingSpeedsUpTheRunningTask)
{
    for (const int itemId : {int(Ring), int(MemoryDraught)})
        ann.AddItem(itemId, 1);
    Play(ann);
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Open(Content::Enchanting);
    auto &tile = dynamic_cast<UITaskEnchantment &>(Tile("common_enchantment"));
    EXPECT_TRUE(tile.noEnchantmentScrolls.IsVisible());
    server->Console.Run("give Ann 436 1");
    Synchronize();
    AdvanceTime(0.1);
    ASSERT_EQ(tile.scrolls.Size(), 1u);
    EXPECT_FALSE(tile.noEnchantmentScrolls.IsVisible());
    Click(tile.scrolls[0].scroll);
    EXPECT_EQ(Message(), Text("magic_level_too_low_to_enchant"));
    CloseMessage();

    ann.SetLevel(Skill::Magic, 5);
    Client().Skills.SetLevel(Skill::Magic, 5);
    Click(tile.scrolls[0].scroll);
    auto &popup = Popup<EnchantmentCreationPopup>();
    Click(popup.items[0].button);
    Click(popup.enchant);
    Confirm();
    Synchronize();
    Popup<ItemPresentationPopup>().Close();
    EXPECT_EQ(Client().GetItemAmount(EnchantedRing), 1);
    AdvanceTime(0.1);
    EXPECT_EQ(tile.scrolls.Size(), 0u);
    ExpectSynchronized();

    NetworkClient::SendData(EquipItemMessage{.ItemId = EnchantedRing, .Amount = 1});
    Synchronize();
    const auto cycle = [] { return std::round(TaskManager::Instance().GetCurrentTaskTime() * 1000); };
    EXPECT_EQ(cycle(), 3900);
    NetworkClient::SendData(ActivateItemMessage{.ItemId = MemoryDraught, .Amount = 1});
    Synchronize();
    EXPECT_EQ(cycle(), 3872);
    AdvanceTime(601);
    EXPECT_EQ(cycle(), 3900);
    ExpectSynchronized();
}

TEST_F(InstantTasksStory, UpgradesAWeaponAfterAWarning)
{
    ann.SetLevel(Skill::Crafting, 10);
    ann.AddItem(PaleGemstone, 2);
    ann.AddItem(Flaming(Spear), 2);
    Play(ann);
    const double before = Client().Skills.GetExperience(Skill::Crafting);
    for (const bool respondsLate : {false, true}) {
        ClickTask(Content::Crafting, 0, "refined_weapon");
        auto &popup = Popup<WeaponUpgradePopup>();
        EXPECT_FALSE(popup.confirm.IsInteractable());
        Click(popup.weapons[0].itemImage);
        Click(popup.confirm);
        EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(),
                  "You will need Rigour level 10 to use it afterwards. Refine it all the same?");
        if (respondsLate)
            ReceivedMessages::Pause();
        Confirm();
        if (respondsLate) {
            ASSERT_TRUE(WaitUntil([&] { return ann.GetItemAmount(PaleGemstone) == 0; }));
            AdvanceTime(7); // until the loading popup has closed
            game->popups.CloseAllActivePopups();
            ReceivedMessages::Resume();
        }
        Synchronize();
        EXPECT_FALSE(popup.IsOpen());
        EXPECT_TRUE(Popup<ItemPresentationPopup>().IsOpen());
        Popup<ItemPresentationPopup>().Close();
        ExpectSynchronized();
    }
    EXPECT_EQ(Client().GetItemAmount(Flaming(RefinedSpear)), 2);
    EXPECT_EQ(Client().GetItemAmount(PaleGemstone), 0);
    EXPECT_EQ(Client().Skills.GetExperience(Skill::Crafting), before + 300);
}

TEST_F(InstantTasksStory, AddsSymbolsToEquippedAndCarriedRings)
{
    ann.SetLevel(Skill::Smithing, 30);
    ann.AddItem(TideSymbol, 2);
    ann.Equipment.PutOn(ItemDatabase::GetItem(EnchantedRing));
    ann.Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    Play(ann);
    const auto craft = [&](int candidates) {
        ClickTask(Content::Smithing, 2, "tide_ring");
        Confirm(); // confirms that the loadout will not be equipped
        auto &popup = Popup<SymbolEnchantmentCreationPopup>();
        Click(popup.craft);
        EXPECT_EQ(Message(), Text("you_need_to_select_jewelry"));
        CloseMessage();
        ASSERT_EQ(int(popup.candidates.Size()), candidates);
        EXPECT_EQ(popup.candidates[0].enchanted.IsVisible(), Wears(EnchantedRing));
        Click(popup.candidates[0].button);
        TakeScreenshot("symbol-jewellery");
        Click(popup.craft);
        Confirm();
        Synchronize();
    };
    craft(1);
    EXPECT_EQ(Message().substr(0, 18), "You now wear this:");
    CloseMessage();
    EXPECT_TRUE(Wears(EnchantedTideRing));
    EXPECT_TRUE(Client().Enchantments.ItemIsEnchanted(EnchantedTideRing));
    EXPECT_FALSE(Client().Enchantments.ItemIsEnchanted(EnchantedRing));
    ExpectSynchronized();

    server->Console.Run("give Ann 16 1");
    Synchronize();
    craft(1);
    EXPECT_EQ(Client().GetItemAmount(TideRing), 1);
    EXPECT_EQ(Client().GetItemAmount(TideSymbol), 0);
    ExpectSynchronized();
}

TEST_F(InstantTasksStory, InvalidRequestsAreRejected)
{
    ann.AddItem(Spear, 1);
    ann.AddItem(TideSymbol, 1);
    ann.AddItem(Ring, 1);
    Play(ann);
    const auto refuses = [&](const auto &request, std::string_view reason) {
        NetworkClient::SendAndWait(request);
        EXPECT_EQ(NextMessage(), Text(reason));
        CloseMessage();
        ExpectSynchronized();
    };
    refuses(UpgradeWeaponMessage{.TaskId = 0, .SelectedWeaponItemId = Spear},
            "operation_couldnt_be_completed"); // the level is too low
    refuses(CreateSymbolJewelryMessage{.TaskId = 6, .ChosenJewelryItemId = Ring},
            "operation_couldnt_be_completed");
    ann.SetLevel(Skill::Crafting, 10);
    Client().Skills.SetLevel(Skill::Crafting, 10);
    refuses(UpgradeWeaponMessage{.TaskId = 0, .SelectedWeaponItemId = Spear},
            "operation_couldnt_be_completed"); // the gemstone is missing
    refuses(UpgradeWeaponMessage{.TaskId = 99, .SelectedWeaponItemId = 9999},
            "operation_couldnt_be_completed");

    const auto &session = *server->GameServer.Find(ann);
    server->GameServer.Send(session, UpgradeWeaponMessage{.TaskId = 0, .SelectedWeaponItemId = 9999});
    server->GameServer.Send(session, UpgradeWeaponMessage{.TaskId = 0, .SelectedWeaponItemId = Spear});
    server->GameServer.Send(session, CreateSymbolJewelryMessage{.TaskId = 99, .ChosenJewelryItemId = Ring});
    server->GameServer.Send(session, CreateSymbolJewelryMessage{.ChosenJewelryItemId = Helm});
    server->GameServer.Send(session, FailPlunderTaskMessage());
    Synchronize();
    EXPECT_EQ(TaskManager::Instance().PlunderingResults.CurrentSessionFailedPlunders, 0);
    ExpectSynchronized();
}

TEST_F(InstantTasksStory, ShowsATasksValueAndTheSourcesOfItsBoosts)
{
    ann.Upgrades.Add(UpgradeType::upgrade_housing, 0);
    ann.Equipment.PutOn(ItemDatabase::GetItem(Pickaxe));
    Play(ann);
    Open(Content::Agility);
    EXPECT_FALSE(Page().statistics.IsInteractable());
    Open(Content::Mining);
    Click(Tile("copper_ore").productInfo);
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::ItemInfoPopup));
    game->popups.CloseAllActivePopups();
    Synchronize();
    EXPECT_FALSE(TaskManager::Instance().ActiveTask);

    Click(Tile("copper_ore").button);
    Synchronize();
    Open(Content::Agility);
    Click(Page().statistics);
    auto &statistics = Popup<SkillingTaskStatsPopup>();
    ASSERT_TRUE(statistics.IsOpen());
    EXPECT_EQ(statistics.titleText.Text(), "Mining: Copper ore");
    EXPECT_EQ(statistics.items.Text(), "Items per hour: 937") << "4 % faster";
    EXPECT_FALSE(statistics.materials.IsVisible());
    statistics.Close();

    Click(Page().boosts);
    auto &boosts = Popup<BoostBreakdownPopup>();
    EXPECT_EQ(boosts.unlocks[0].nameText.Text(), Text("house_lean_to"));
    EXPECT_EQ(boosts.unlocks[0].statusText.Text(), Text("status_unlocked_active"));
    ASSERT_EQ(boosts.skillingBoosts.Size(), 1u);
    EXPECT_EQ(boosts.skillingBoosts[0].boost.Text(), "4%");
}
