#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/loadouts/LoadoutsPopup.h"
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

using namespace SampleItems;

namespace
{
const SyncCheck loadouts("loadouts", [](const Player &serverPlayer, PracticeServer &) {
    for (int index = 0; const auto &name : PlayerData::Instance().Loadouts.LoadoutNames) {
        const auto &serverName = serverPlayer.Loadouts.at(size_t(index)).Name;
        EXPECT_EQ(name, serverName.empty() ? PlayerLoadouts::GetDefaultName(index) : serverName);
        ++index;
    }
});

/// The player Ann wears a spear and a shield, and has the levels for all items in her inventory.
class LoadoutsStory : public Story
{
protected:
    void SetUp() override
    {
        Story::SetUp();
        auto &ann = AddPlayer("Ann");
        for (const auto skill : {Skill::Mining, Skill::Archery, Skill::Rigour, Skill::Defence})
            ann.SetLevel(skill, 20);
        ann.Equipment.ItemIds = {Shield, Spear};
        for (const auto &[itemId, amount] :
             {std::pair(Ore, 12), {Pickaxe, 1}, {Boots, 1}, {Ring, 1}, {Bow, 1}, {Arrow, 250}})
            ann.AddItem(itemId, amount);
    }
    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }
    void AddLoadout(size_t index, const std::string &name, const std::vector<int> &itemIds)
    {
        Ann().Loadouts[index] = {name, itemIds};
    }

    LoadoutsPopup &Editor() { return Popup<LoadoutsPopup>(); }
    static EquipmentPanel &Panel() { return ActivePage<InventoryPage>().equipment; }
    void OpenEditor()
    {
        Open(Content::Inventory);
        Click(Panel().loadouts.edit);
        Synchronize();
    }
    Widget &Wearable(int itemId)
    {
        for (auto &tile : Editor().items)
            if (tile.Item()->ItemId == itemId)
                return tile.square;
        throw std::out_of_range("The editor does not offer item " + std::to_string(itemId));
    }
    void Pick(LoadoutDropdown &dropdown, int index)
    {
        Click(dropdown);
        Synchronize();
        dropdown.choose(index);
        Synchronize();
    }
    void Answer(bool yes)
    {
        AdvanceTime(0.2);
        Click(yes ? Popup<ConfirmationPopup>().accept : Popup<ConfirmationPopup>().decline);
        Synchronize();
        AdvanceTime(0.2);
    }
    /// Waits for the next message, closes it and returns its text.
    std::string ReadMessage()
    {
        const auto message = NextMessage();
        CloseMessage();
        return message;
    }
    static std::vector<int> Worn() { return PlayerData::Instance().GetEquippedItemIds(); }
    static int Shown(EquipmentFigure &figure, EquipmentSlot slot)
    {
        const auto *item = figure.UISlot(slot).Item();
        return item ? item->ItemId : 0;
    }

    /// Compares client and server, and checks that a restart of the server loses nothing.
    void ExpectSynchronizedAfterRestart()
    {
        ExpectSynchronized();
        const auto before = Ann();
        QuitGame();
        server.reset();
        StartServer();
        StartGame();
        for (size_t i = 0; i < before.Loadouts.size(); ++i) {
            EXPECT_EQ(Ann().Loadouts[i].Name, before.Loadouts[i].Name);
            EXPECT_EQ(Ann().Loadouts[i].ItemIds, before.Loadouts[i].ItemIds);
        }
        EXPECT_EQ(Ann().TaskLoadouts, before.TaskLoadouts);
        EXPECT_EQ(Ann().Inventory, before.Inventory);
        EXPECT_EQ(Ann().Equipment, before.Equipment);
        Play(Ann());
        OpenEditor();
        ExpectSynchronized();
    }
};
} // namespace

TEST_F(LoadoutsStory, ANewLoadoutIsSaved)
{
    Play(Ann());
    OpenEditor();
    TakeScreenshot("loadouts-empty");
    const auto before = Ann();
    Click(Wearable(Pickaxe));
    Input().Drag(Wearable(Boots), Editor().figure.UISlot(EquipmentSlot::Body).square);
    Click(Wearable(Ring));
    Click(Editor().name);
    Editor().name.Change("Miner");
    TakeScreenshot("loadouts-unsaved");
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::BootsLeft), Boots);
    ExpectSynchronized();
    EXPECT_EQ(Ann().Inventory, before.Inventory);
    EXPECT_EQ(Ann().Equipment, before.Equipment);

    Click(Editor().save);
    EXPECT_EQ(ReadMessage(), Text("loadout_save_successful"));
    Click(Editor().equip);
    Synchronize();
    EXPECT_EQ(Worn(), (std::vector<int>{Boots, Ring, Pickaxe}));
    ExpectSynchronized();

    Pick(Editor().dropdown, 1);
    EXPECT_EQ(Editor().name.Text(), "Loadout 2");
    Click(Editor().useEquipped);
    Click(Wearable(Shield));
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::RightHand), Pickaxe);
    Click(Wearable(Bow));
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::LeftHand), 0);
    Pick(Editor().dropdown, 0);
    Answer(false);
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::RightHand), Bow);
    Click(Editor().discard);
    Answer(true);
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::RightHand), 0);

    Click(Wearable(Bow));
    Type("\x1b");
    Answer(false);
    EXPECT_TRUE(Editor().IsOpen());
    Type("\x1b");
    Answer(true);
    EXPECT_FALSE(Editor().IsOpen());
    ExpectSynchronizedAfterRestart();
    EXPECT_EQ(Ann().Loadouts[0].ItemIds, (std::vector<int>{Boots, Ring, Pickaxe}));
}

TEST_F(LoadoutsStory, SelectingALoadoutEquipsIt)
{
    AddLoadout(0, "Miner", {Pickaxe, Boots});
    AddLoadout(1, "<b>Hunter</b>", {Arrow, Bow});
    Play(Ann());
    Open(Content::Inventory);
    auto &dropdown = Panel().loadouts.dropdown;
    Click(dropdown);
    Synchronize();
    EXPECT_TRUE(dropdown.IsOpen());
    EXPECT_FALSE(dropdown[3].IsInteractable());
    TakeScreenshot("loadouts-change");
    dropdown.choose(1);
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_EQ(Worn(), (std::vector<int>{Bow, Arrow}));
    EXPECT_EQ(PlayerData::Instance().Equipment.GetAmmunitionAmount(), 250);
    EXPECT_TRUE(Sees("You have changed into <b>Hunter</b>."));
    Pick(dropdown, 0);
    EXPECT_EQ(Worn(), (std::vector<int>{Boots, Pickaxe}));
    UsePhone();
    Click(dropdown);
    TakeScreenshot("loadouts-change-phone");
    ExpectSynchronizedAfterRestart();

    server->Console.Run("upgrade Ann loadouts 1");
    StartGame();
    Play(Ann());
    Open(Content::Inventory);
    Pick(Panel().loadouts.dropdown, 3);
    EXPECT_EQ(ReadMessage(), Text("loadout_is_empty"));
}

TEST_F(LoadoutsStory, TheMessageReturnsTheFocusToTheDropDown)
{
    Play(Ann());
    Open(Content::Inventory);
    Click(Panel().loadouts.dropdown);
    Synchronize();
    Type("\n"); // chooses the focused entry
    EXPECT_EQ(ReadMessage(), Text("loadout_is_empty"));
    // If the closed message still had the focus, the next page would take it from the field that the player
    // clicks.
    Open(Content::Mining);
    auto &query = GetViewModel<InventorySidePanel>().grid.search.query;
    Click(query);
    Type("ore");
    EXPECT_EQ(query.Text(), "ore");
}

TEST_F(LoadoutsStory, InvalidLoadoutsAreRejected)
{
    AddLoadout(0, "Miner", {Pickaxe, Boots});
    AddLoadout(1, "Hunter", {Bow, Arrow});
    AddLoadout(2, "Guard", {Spear, Shield});
    Play(Ann());
    OpenEditor();
    Click(Wearable(Ring));
    Editor().name.Change("Guard");
    Click(Editor().save);
    EXPECT_EQ(ReadMessage(), Text("loadout_name_taken"));
    EXPECT_TRUE(Editor().UnsavedChangesExistInCurrentLoadout());
    EXPECT_EQ(Editor().name.Text(), "Guard");
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::Jewellery), Ring);
    Type("\x1b");
    Answer(true);

    auto &dropdown = Panel().loadouts.dropdown;
    Pick(dropdown, 2);
    EXPECT_EQ(ReadMessage(), Text("loadout_already_equipped"));
    Ann().Loadouts[1].ItemIds.clear();
    Pick(dropdown, 1);
    EXPECT_EQ(ReadMessage(), Text("loadout_is_empty"));
    server->Console.Run("take Ann quarry_boots 1");
    Synchronize();
    Pick(dropdown, 0);
    EXPECT_EQ(ReadMessage(),
              LocalizationManager::GetLocalizedValue("loadout_item_no_longer_owned", "<br>Quarry boots"));

    AddLoadout(0, "Miner", {Pickaxe});
    server->Console.Run("give Ann copper_pickaxe 1");
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Spear && itemId != Shield && Ann().CanAddItem(itemId, 1))
            server->Console.Run("give Ann " + std::to_string(itemId) + " 1");
    Synchronize();
    Pick(dropdown, 0);
    EXPECT_EQ(ReadMessage(), Text("inventory_too_full_to_equip_loadout"));
    EXPECT_EQ(Worn(), (std::vector<int>{Shield, Spear}));
    ExpectSynchronizedAfterRestart();
}

TEST_F(LoadoutsStory, ATaskEquipsItsLoadout)
{
    AddLoadout(0, "Guard", {Spear, Shield});
    AddLoadout(1, "Miner", {Pickaxe});
    Play(Ann());
    OpenEditor();
    Click(Editor().configure);
    Synchronize();
    auto &links = Popup<LoadoutsTaskConfigurationPopup>();
    const auto mining = [&]() -> LoadoutAutoConfigEntry & { return links.entries[2]; };
    EXPECT_EQ(mining().TaskType(), TaskType::Mining);
    EXPECT_EQ(mining().dropdown.Text(), Text("undefined"));
    Pick(mining().dropdown, 1);
    TakeScreenshot("loadouts-by-task");
    Type("\x1b\x1b");
    AdvanceTime(0.5);

    Open(Content::Mining);
    Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
    // Starting the task equips the task's loadout, which contains the pickaxe. At the same time, the player
    // equips the pickaxe by hand.
    InventoryRequests::Equip(ItemDatabase::GetItem(Pickaxe));
    Synchronize();
    EXPECT_EQ(Worn(), std::vector<int>{Pickaxe});
    EXPECT_EQ(TaskManager::Instance().ActiveTask.value().CurrentTaskTimeWithModifiers, 3840)
        << "4 % faster than without a pickaxe";
    ExpectSynchronized();

    OpenEditor();
    Click(Editor().configure);
    Synchronize();
    EXPECT_EQ(mining().dropdown.SelectedEntry()->Text(), "Miner");
    Click(mining().clear);
    EXPECT_EQ(mining().dropdown.Text(), Text("undefined"));
    Synchronize();
    EXPECT_EQ(Ann().TaskLoadouts.Size(), 0);
    ExpectSynchronizedAfterRestart();
}

TEST_F(LoadoutsStory, TheKeyboardReachesEverythingInTheEditor)
{
    Play(Ann());
    OpenEditor();
    ASSERT_TRUE(Input().TabTo(Wearable(Pickaxe)));
    Input().Type(Qt::Key_Right);
    Input().Type(Qt::Key_Return);
    EXPECT_EQ(Shown(Editor().figure, EquipmentSlot::Boots), Boots);
    ASSERT_TRUE(Input().TabTo(Editor().discard));
    ASSERT_TRUE(Input().TabTo(Editor().dropdown));
    Input().Type(Qt::Key_Return);
    AdvanceTime(0.2);
    EXPECT_TRUE(Editor().dropdown.IsOpen());
    TakeScreenshot("loadouts-keyboard");
    Input().Type(Qt::Key_Escape);
    AdvanceTime(0.2);
    EXPECT_FALSE(Editor().dropdown.IsOpen());
    EXPECT_TRUE(Editor().IsOpen());
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::ConfirmationPopup));
}

TEST_F(LoadoutsStory, LongWordsFit)
{
    AddLoadout(0, "Wilhelmina's second-best armour", {Pickaxe, Boots});
    Play(Ann());
    UseLongTexts();
    Open(Content::Inventory);
    TakeScreenshot("loadouts-panel-long");
    OpenEditor();
    TakeScreenshot("loadouts-long");
    Click(Editor().configure);
    Synchronize();
    TakeScreenshot("loadouts-by-task-long");
    UseEnglish();
}

TEST_F(LoadoutsStory, TheEditorFitsAPhone)
{
    AddLoadout(0, "Miner", {Pickaxe, Boots});
    Play(Ann());
    OpenEditor();
    UsePhone();
    Click(Wearable(Ring));
    TakeScreenshot("loadouts-phone");
    Tap(Editor().configure);
    Synchronize();
    TakeScreenshot("loadouts-by-task-phone");
}
