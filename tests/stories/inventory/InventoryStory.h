#pragma once

#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

/// Plays with the items through the window, as a player does.
class InventoryStory : public Story
{
protected:
    /// With these stacks from slot 0 on.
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

    GameFrame &Frame() { return *static_cast<GameFrame *>(NavigationManager::Instance().ParentScreen()); }
    InventoryPage &Page() { return ActivePage<InventoryPage>(); }
    InventoryGrid &Grid()
    {
        if (Frame().navigation.ActiveContent() == Content::Inventory)
            return Page().grid;
        return dynamic_cast<InventorySidePanel &>(Frame().sidePanel[0]).grid;
    }
    Widget &Tile(int slot) { return Grid().tiles[size_t(slot)].square; }
    Widget &Worn(EquipmentSlot slot) { return Page().equipment.UISlot(slot).square; }

    /// What the screens show; 0 for nothing.
    int InTile(int slot) { return IdOf(Grid().tiles[size_t(slot)]); }
    int InWorn(EquipmentSlot slot) { return IdOf(Page().equipment.UISlot(slot)); }
    static int IdOf(const ItemSlotTile &place) { return place.Item() ? place.Item()->ItemId : 0; }

    bool IsWaiting() const { return game->popups.PopupIsActive(HardPopup::LoadingPopup); }
    /// Waits until that has happened and the game is free again.
    bool Then(const std::function<bool()> &happened)
    {
        const bool arrived = WaitUntil(happened);
        AdvanceTime(0.2); // the loading popup goes, and gives the keyboard back
        return arrived && !IsWaiting();
    }

    void ExpectTheServersCopy()
    {
        AdvanceTime(0.1);
        Synchronize(); // a task may have brought something just now
        AdvanceTime(0.01);
        for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot) {
            const auto kept = ysolde->Inventory.At(slot, PlayerInventory::GetUnlockedInventorySpace());
            EXPECT_EQ(InTile(slot), kept.Item ? kept.Item->ItemId : 0) << slot;
            EXPECT_EQ(Grid().tiles[size_t(slot)].ItemAmount(), kept.ItemAmount) << slot;
        }
        ExpectSynchronized();
    }

    Player *ysolde = nullptr;
};
