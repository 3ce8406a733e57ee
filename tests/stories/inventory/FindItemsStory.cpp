#include "engine/Preferences.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/inventory/InventoryStory.h"

using namespace SampleItems;

namespace
{
enum : int { Gemstone = 229, MiningScroll = 436, EmberScroll = 801 };

/// Searches, filters and sorts the inventory.
class FindItemsStory : public InventoryStory
{
protected:
    void SetUp() override
    {
        InventoryStory::SetUp();
        Begin({{Ore, 5},
               {Pickaxe, 1},
               {Tin, 7},
               {Spear, 1},
               {Helm, 1},
               {RawFish, 2},
               {CookedFish, 3},
               {HasteDraught, 1},
               {Gemstone, 1},
               {MiningScroll, 1},
               {EmberScroll, 1}});
    }

    void Search(std::string_view text)
    {
        Grid().search.OnSearchResetButtonPressed();
        Click(Grid().search.query);
        Type(text);
    }
    /// Returns the names of the search results, in slot order.
    std::string Found()
    {
        std::string names;
        for (const ItemTile &tile : Grid().results)
            names += (names.empty() ? "" : ", ") + tile.name.Text();
        return names;
    }
    Widget &Filter(SortingType type)
    {
        for (ItemFilterButton &entry : Grid().search.typeFilter.buttons)
            if (entry.Type == type)
                return entry.button;
        throw std::invalid_argument("There is no such button");
    }
};
} // namespace

TEST_F(FindItemsStory, FindsItemsByNameAndTypeDuringATask)
{
    Open(Content::Mining);
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    Search("ORE");
    EXPECT_EQ(Found(), "Copper ore, Tin ore");
    AdvanceTime(4.01);
    Synchronize();
    AdvanceTime(0.01);
    EXPECT_EQ(Grid().results[0].ItemAmount(), 6);
    TakeScreenshot("search-beside-a-task");

    const std::pair<SortingType, std::string> kinds[] = {
        {SortingType::Weapon, "Bronze spear"},
        {SortingType::Armor, "Bronze helm"},
        {SortingType::Tools, "Copper pickaxe"},
        {SortingType::Consumables, "Seared brookfin"},
        {SortingType::RawFood, "Raw brookfin"},
        {SortingType::Potions, "Draught of haste"},
        {SortingType::Resources, "Copper ore, Tin ore"},
        {SortingType::Gemstones, "Tidal gemstone"},
        {SortingType::Scrolls, "Common mining scroll, Scroll of embers"},
        {SortingType::Pets, ""},
    };
    for (const auto &[type, names] : kinds) {
        Click(Filter(type));
        EXPECT_EQ(Found(), names) << int(type);
        EXPECT_EQ(Grid().search.query.Text(), "");
        EXPECT_EQ(Grid().nothingFound.IsVisible(), names.empty());
    }
    TakeScreenshot("filter-without-items");
    Click(Filter(SortingType::None));
    EXPECT_FALSE(Grid().ShowsFilteredItems());
    ExpectServersInventory();
}

TEST_F(FindItemsStory, SearchResultsCanBeUsed)
{
    Click(Filter(SortingType::Armor));
    Click(Grid().results[0].square, Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::Head) == Helm; }));
    EXPECT_EQ(Found(), "");
    TakeScreenshot("inventory-nothing-found");
    Search("sprite");
    EXPECT_EQ(Found(), "");
    Click(Grid().search.query);
    for (int letter = 0; letter < 6; ++letter)
        Input().Type(Qt::Key_Backspace);
    EXPECT_FALSE(Grid().ShowsFilteredItems()) << "items must not be hidden without a visible filter";
    Search("spear");
    EXPECT_EQ(Found(), "Bronze spear");
    TakeScreenshot("inventory-search");
    Click(Grid().results[0].square);
    Click(Popup<InventoryItemInteractionPopup>().sell);
    ASSERT_TRUE(WaitForResponse([&] { return PlayerData::Instance().Inventory.Gold() > 0; }));
    EXPECT_EQ(Found(), "");
    Click(Grid().search.reset);
    EXPECT_FALSE(Grid().ShowsFilteredItems());
    ExpectServersInventory();
}

TEST_F(FindItemsStory, TheSearchIsHiddenOnAPhoneUntilItIsOpened)
{
    UsePhone();
    Tap(Grid().search.toggleSearch);
    Tap(Grid().search.search);
    Type("pick");
    EXPECT_EQ(Found(), "Copper pickaxe");
    Tap(Filter(SortingType::Weapon));
    EXPECT_EQ(Found(), "Bronze spear");
    TakeScreenshot("inventory-search-phone");
    Open(Content::Mining);
    Tap(Grid().search.toggleSearch);
    TakeScreenshot("search-beside-a-task-phone");
    Open(Content::Inventory);
    Tap(Grid().search.toggleSearch);
    EXPECT_FALSE(Grid().ShowsFilteredItems());
}

TEST_F(FindItemsStory, SortsByTheChosenOrderOfCategories)
{
    const auto first = [&] { return Popup<InventoryManagementPopup>().entries[0].Category; };
    auto &popup = Popup<InventoryManagementPopup>();
    Click(Grid().sort);
    AdvanceTime(0.5);
    EXPECT_EQ(first(), ItemCategory::Weapons);
    const auto to = Input().At(popup.entries[0].title) - QPoint(0, 6);
    Input().BeginDrag(popup.entries[2].title, to);
    TakeScreenshotNow("category-drag");
    Input().EndDrag(to);
    EXPECT_EQ(first(), ItemCategory::Armours);
    EXPECT_EQ(popup.entries[0].title.Text(), "1. Armour");
    const auto last = Input().At(popup.entries[0].title) - QPoint(0, 6);
    Input().BeginDrag(popup.entries[17].title, last); // from another column
    Input().EndDrag(last);
    std::string order;
    for (const ItemCategoryEntry &entry : popup.entries)
        order += std::to_string(int(entry.Category)) + ' ';
    EXPECT_EQ(order, "18 3 1 2 4 5 6 7 8 9 10 11 12 13 14 15 16 17 ")
        << "the other categories keep their order";
    EXPECT_EQ(popup.entries[17].title.Text().substr(0, 3), "18.");
    TakeScreenshot("inventory-management");

    Click(popup.sort);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(0) == Helm; }));
    CloseMessage();
    ExpectServersInventory();

    StartGame();
    Play(*ysolde);
    Open(Content::Inventory);
    Click(Grid().sort);
    EXPECT_EQ(first(), ItemCategory::Pets);
    ExpectSynchronized();
}

TEST_F(FindItemsStory, AnInvalidSavedOrderIsReplacedByTheDefault)
{
    std::string numbers;
    for (int category = 18; category > 0; --category)
        numbers += std::to_string(category) + ',';
    for (const auto &[saved, first] : {std::pair<std::string, ItemCategory>(numbers, ItemCategory::Pets),
                                       {"Pets,Tools", ItemCategory::Weapons},
                                       {numbers + "Pets", ItemCategory::Weapons},
                                       {"None," + numbers, ItemCategory::Pets},
                                       {"\xff,,99", ItemCategory::Weapons}}) {
        Preferences::SetString("SavedCategoryOrders", saved);
        InventoryManagementPopup popup;
        popup.SetupForPlayerInventory();
        EXPECT_EQ(popup.entries[0].Category, first) << saved;
        EXPECT_EQ(popup.entries.Size(), 18u);
        popup.Close();
    }
}
