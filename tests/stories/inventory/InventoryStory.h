#pragma once

#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

/// Uses the inventory through the game's window, like a player.
class InventoryStory : public Story
{
protected:
    /// Signs in with these stacks in the inventory, from slot 0 on.
    void Begin(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            ASSERT_TRUE(ysolde->AddItem(itemId, amount));
        Play(*ysolde);
        game->popups.CloseAllActivePopups();
        Open(Content::Inventory);
        Input();
    }

    void SetUp() override
    {
        Story::SetUp();
        ysolde = &AddPlayer("Ysolde");
        ysolde->Inventory = {};
        ysolde->Gold = 0;
    }

    GameFrame &Frame() { return *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel()); }
    InventoryPage &Page() { return ActivePage<InventoryPage>(); }
    InventoryGrid &Grid()
    {
        if (Frame().navigation.ActiveContent() == Content::Inventory)
            return Page().grid;
        return dynamic_cast<InventorySidePanel &>(Frame().sidePanel[0]).grid;
    }
    Widget &Tile(int slot) { return Grid().tiles[size_t(slot)].square; }
    Widget &EquipmentTile(EquipmentSlot slot) { return Page().equipment.UISlot(slot).square; }

    /// Returns the item id that the slot shows, or 0 if it is empty.
    int ItemInSlot(int slot) { return IdOf(Grid().tiles[size_t(slot)]); }
    int EquippedItem(EquipmentSlot slot) { return IdOf(Page().equipment.UISlot(slot)); }
    static int IdOf(const ItemSlotTile &tile) { return tile.Item() ? tile.Item()->ItemId : 0; }

    bool IsLoadingPopupOpen() const { return game->popups.PopupIsActive(HardPopup::LoadingPopup); }
    /// Waits until the condition is true and the loading popup has closed. Returns false on timeout.
    bool WaitForResponse(const std::function<bool()> &happened)
    {
        const bool arrived = WaitUntil(happened);
        AdvanceTime(0.2); // the loading popup closes and returns the keyboard focus
        return arrived && !IsLoadingPopupOpen();
    }

    void ExpectServersInventory()
    {
        AdvanceTime(0.1);
        Synchronize(); // a running task may just have changed the inventory
        AdvanceTime(0.01);
        for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot) {
            const auto expected = ysolde->Inventory.At(slot, PlayerInventory::GetUnlockedInventorySpace());
            EXPECT_EQ(ItemInSlot(slot), expected.Item ? expected.Item->ItemId : 0) << slot;
            EXPECT_EQ(Grid().tiles[size_t(slot)].ItemAmount(), expected.ItemAmount) << slot;
        }
        ExpectSynchronized();
    }

    Player *ysolde = nullptr;
};
