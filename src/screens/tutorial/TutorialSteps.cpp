/*
 * Defines what the player has to click in each tutorial stage and which event ends each step. The
 * small builder functions return steps whose FindTarget looks the widget up anew at each call, so
 * no widget pointer is stored. A lookup may return a widget that is not drawn, and the caller has
 * to check that.
 */
#include "screens/tutorial/TutorialSteps.h"

#include <array>

#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/shop/ShopManager.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/skilling/TaskPages.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/PopupManager.h"

namespace
{
using enum StepEnd;

// Bow is used both to find the shop entry and to find the item in the inventory, so the two must
// share this id.
constexpr int Bow = 168, Arrows = 260;

template<class Page>
Page &PageOf()
{
    for (ContentPage &page : NavigationManager::Instance().contentPages)
        if (auto *found = qobject_cast<Page *>(&page))
            return *found;
    throw std::logic_error("The tutorial needs a page that the game does not have");
}

// Returns `nullptr` for an index outside the tabs, including a negative one, so callers can pass
// on the result of a search unchecked.
Widget *FindPanelTab(ContentPage &page, int index)
{
    auto &tabs = page.Panels()->tabs;
    return index >= 0 && size_t(index) < tabs.Size() ? &tabs[size_t(index)].button : nullptr;
}

TutorialStep Tab(Content content)
{
    return {[content]() -> Widget * {
                for (NavigationTab &tab : NavigationManager::Instance().tabs)
                    if (tab.ContentType() == content)
                        return &tab.button;
                return nullptr;
            },
            Click, true};
}

// The name is kept as a view, both in the lambda and in the step, so its text must outlive them.
// The string literals in the table below do.
TutorialStep Tile(TaskType type, std::string_view name, StepEnd end)
{
    return {[type, name]() -> Widget * {
                const auto *task = TaskManager::Instance().TryGetTaskByName(name);
                auto *tile = task ? TaskPages::FindTile(type, task->TaskId) : nullptr;
                return tile ? &tile->button : nullptr;
            },
            end, false, name};
}

TutorialStep AmmunitionTab()
{
    // Counted from 0, so this is the third tab of the crafting page.
    constexpr int tabIndex = 2;
    return {[] { return FindPanelTab(*TaskPages::Find(TaskType::Crafting), tabIndex); }, Click, true};
}

/// The tab of the shop department that sells the bow.
TutorialStep StoreTab()
{
    return {[]() -> Widget * {
                auto &shop = PageOf<ShopManager>();
                // The department is two levels above the card in the view model tree. A change to
                // that nesting would make this search for the wrong tab.
                const auto *card = shop.GetShopEntryByContentEntityId(Bow);
                const auto *department = card ? card->ParentViewModel()->ParentViewModel() : nullptr;
                return department ? FindPanelTab(shop, shop.Panels()->GetTabIndex(*department)) : nullptr;
            },
            Click, true};
}

TutorialStep Card(int entityId)
{
    return {[entityId]() -> Widget * {
        auto *card = PageOf<ShopManager>().GetShopEntryByContentEntityId(entityId);
        return card ? &card->button : nullptr;
    }};
}

TutorialStep Slot(int itemId)
{
    // Looks up the slot at each call, because the item may not be in the inventory yet or may have
    // moved. A slot of -1 means that there is nothing to highlight.
    return {[itemId]() -> Widget * {
        const auto *item = ItemDatabase::FindItem(itemId);
        const int slot = item ? PlayerData::Instance().Inventory.GetItemSlot(*item) : -1;
        return slot < 0 ? nullptr : &PageOf<InventoryPage>().grid.tiles[size_t(slot)].square;
    }};
}

// Takes a pointer to a member, so the table can name a popup's button without having the popup.
// The popup is fetched only when the target is looked up.
template<class Popup>
TutorialStep ButtonOf(Widget Popup::*button, StepEnd end = Click)
{
    return {[button] { return &(PopupManager::Instance().GetPopup<Popup>()->*button); }, end};
}

TutorialStep FightButton()
{
    return {[] { return &PageOf<CombatContentPage>().lobby.startFight; }, Kill};
}

TutorialStep LootButton()
{
    return {[] { return &PageOf<CombatContentPage>().fight.loot.open; }};
}
} // namespace

const std::vector<TutorialStep> &TutorialSteps::Of(FTUEStage stage)
{
    // The position in this array is the number of the stage, so the order must match FTUEStage.
    // The positions also form the text keys: the purchase confirmation is step 3 of stage 5.
    // Inserting a step shifts the keys of the steps after it.
    static const std::array<std::vector<TutorialStep>, 9> stages{{
        {TutorialStep()},
        {Tab(Content::Mining), Tile(TaskType::Mining, "copper_ore", Completion),
         Tile(TaskType::Mining, "tin_ore", Completion)},
        {Tab(Content::Smelting), Tile(TaskType::Smelting, "bronze_bar", Completion)},
        {Tab(Content::Woodcutting), Tile(TaskType::Woodcutting, "spruce", Completion)},
        {Tab(Content::Crafting), AmmunitionTab(), Tile(TaskType::Crafting, "bronze_arrow", Completion)},
        {Tab(Content::LocalMarket), StoreTab(), Card(Bow),
         ButtonOf(&ShopPurchaseConfirmationPopup::confirm, Purchase)},
        {Tab(Content::Inventory), Slot(Bow), ButtonOf(&InventoryItemInteractionPopup::equip, Equipping),
         Slot(Arrows), ButtonOf(&InventoryItemInteractionPopup::equip, Equipping)},
        {Tab(Content::Combat), Tile(TaskType::Combat, "turkey", Click), FightButton(), LootButton(),
         ButtonOf(&CombatLootPopup::collectAll)},
        {TutorialStep()},
    }};
    // Throws std::out_of_range for a stage without an entry.
    return stages.at(size_t(stage));
}
