/*
 * Searches the item database and changes the player's items, each time both in the local data and
 * through a message to the server. Search results become rows that remember their item until the
 * button is pressed. Resetting the inventory and filling it with junk go through a confirmation
 * popup first.
 */
#include "screens/debug/DebugItemsPanel.h"

#include "base/Utf8.h"
#include "data/items/DebugItems.h"
#include "messages/DebugMessages.h"
#include "session/NetworkClient.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

DebugItemEntry::DebugItemEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(add.OnClick, [this] { OnAddInventoryButtonPressed(); });
}

void DebugItemEntry::Setup(const Item *item)
{
    // Not owned: the item has to outlive the row. The pointer is null until `Setup` is called, and
    // the button handler relies on it.
    record = item;
    ItemAppearance::ShowIcon(this->item, *item);
    this->item.SetMarkup(item->GetLocalizedName(true));
    // Prevents an amount entered for one item from being applied to the next item shown in this
    // row.
    amount.Set(0);
}

void DebugItemEntry::OnAddInventoryButtonPressed() const
{
    auto &inventory = PlayerData::Instance().Inventory;
    // 64 bits wide, so that `-count` below cannot overflow for the lowest int, -2,147,483,648.
    const std::int64_t count = amount.Value();
    // Zero does nothing, and a negative amount needs at least one such item in the inventory.
    if (count == 0 || (count < 0 && inventory.GetItemAmount(record->ItemId) <= 0))
        return;
    if (count > 0 && !inventory.CanAddItem(*record, count))
        return Popups::ShowMessage("Can't add item to inventory!");
    NetworkClient::SendData(DebugAddItemMessage{.ItemId = record->ItemId, .ItemAmount = int(count)});
    // The local removal is limited to the amount owned: -10 with 3 owned removes 3.
    if (count > 0)
        inventory.AddItem(*record, count, true);
    else
        inventory.RemoveItem(*record, std::min(-count, inventory.GetItemAmount(record->ItemId)));
}

DebugItemsPanel::DebugItemsPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(find.OnClick, [this] { OnItemSearchButtonPressed(); });
    WhileActive(search.OnSubmit, [this] { OnItemSearchButtonPressed(); });
    WhileActive(reset.OnClick, [] {
        Popups::Open<ConfirmationPopup>(Question{
            .actionKey = "debug_reset_inventory", .confirmAction = ResetInventoryAndGold, .dangerous = true});
    });
    WhileActive(fillWithJunk.OnClick, [] {
        Popups::Open<ConfirmationPopup>(
            Question{.actionKey = "debug_fill_with_junk", .confirmAction = FillInventoryWithJunk});
    });
}

void DebugItemsPanel::OnItemSearchButtonPressed()
{
    const auto searchText = Utf8::ToSearchText(search.Text());
    std::vector<const Item *> found;
    // An empty search text is found in every name, so it lists all items that pass the other
    // conditions. Discontinued items, cosmetic variants and enchanted items are left out.
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (!item->Discontinued && item->Name.find(searchText) != std::string::npos &&
            !item->IsCosmeticVariant() && item->EnchantmentBoost <= 0)
            found.push_back(item);
    items.Fill(std::move(found));
}

void DebugItemsPanel::ResetInventoryAndGold()
{
    auto &player = PlayerData::Instance();
    // Removing exactly the current amount brings the gold to zero.
    player.Inventory.RemoveGold(player.Inventory.Gold());
    for (const auto *item : player.Inventory.GetInventoryItems())
        player.Inventory.RemoveItem(*item, player.Inventory.GetItemAmount(item->ItemId));
    for (const auto &slot : MembersOf<EquipmentSlot>().All())
        player.Equipment.DeleteItemAtSlot(EquipmentSlot(slot.value));
    PetManager::Instance().DeleteAll();
    NetworkClient::SendData(DebugResetInventoryMessage());
    Popups::ShowMessage("Inventory & gold reset.");
}

void DebugItemsPanel::FillInventoryWithJunk()
{
    auto &inventory = PlayerData::Instance().Inventory;
    // The message sent afterwards does not list these items, so client and server agree only if
    // both choose the same ones.
    for (const auto *item :
         DebugItems::GetItems(inventory.Slots(), PlayerInventory::GetUnlockedInventorySpace()))
        inventory.AddItem(*item, 1, false);
    NetworkClient::SendData(DebugFillInventoryWithJunkMessage());
    Popups::ShowMessage("Inventory filled with junk.");
}
