#pragma once

#include "screens/inventory/InventorySidePanel.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/player/PlayerHeader.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann trades with the player Bo, whose client has no window and only exchanges messages with the
/// server.
class TradeStory : public Story
{
protected:
    static PlayerData &Client() { return PlayerData::Instance(); }
    static std::int64_t Held(int itemId) { return Client().GetItemAmount(itemId); }

    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }
    void Confirm() { Press(Popup<ConfirmationPopup>().accept); }

    /// Opens the popup of an item from the inventory in the side panel, and enters an amount.
    InventoryItemInteractionPopup &OpenItemPopup(int itemId, std::string_view amount)
    {
        auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
        if (itemId == SampleItems::Gold) {
            Click(dynamic_cast<PlayerHeader &>(frame.status[0]).gold.goldButton);
        } else {
            const int slot = Client().Inventory.GetItemSlot(ItemDatabase::GetItem(itemId));
            Click(dynamic_cast<InventorySidePanel &>(frame.sidePanel[0]).grid.tiles[size_t(slot)].square);
        }
        auto &popup = Popup<InventoryItemInteractionPopup>();
        Click(popup.amount.field);
        Type(amount);
        return popup;
    }

    Player &ann = AddPlayer("Ann");
    Player &bo = AddPlayer("Bo");
};
