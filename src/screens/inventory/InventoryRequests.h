#pragma once

struct Item;

/// Sends the player's requests to equip, move and enchant items. Requests that cannot succeed are not sent,
/// and the inventory changes only when the server has responded.
namespace InventoryRequests
{
/// Equips the whole stack of ammunition, or one piece of any other item.
void Equip(const Item &item);
/// Equips the given amount without blocking the game during the request. Returns false, after showing an
/// error, if the item cannot be equipped.
bool Equip(const Item &item, int amount);
/// Equips an item that was dragged to an equipment slot. The request contains the amount of the whole stack,
/// even if only one piece is equipped.
void EquipDropped(const Item &item);
void Unequip(const Item &item);
/// Equips all items of a saved loadout.
void EquipLoadout(int index);
/// Returns true if a pending request may still change the equipped weapon, and shows a toast. Call it before
/// an action that depends on the weapon.
bool MustWaitForEquipment();
/// Swaps the contents of two inventory slots. Does nothing if the target slot is locked.
void ProcessItemSlotSwap(int ourSlot, int targetSlot);
/// Opens a confirmation dialog for enchanting an equipped item, or shows why the scroll cannot be used on it.
void EnchantEquipped(const Item &scroll, const Item &equipped);
} // namespace InventoryRequests
