#pragma once

struct Item;

/// What the player asks the server to do with his items. Nothing changes until the server has answered, and
/// what cannot succeed is not sent.
namespace InventoryRequests
{
/// Of ammunition the whole stack, of anything else one piece.
void Equip(const Item &item);
/// That many, without covering the game while it waits. False when it cannot be: the player knows why.
bool Equip(const Item &item, int amount);
/// The end of a drag, which names the whole stack and does not cover the game while it waits.
void EquipDropped(const Item &item);
void Unequip(const Item &item);
/// Everything at once.
void EquipLoadout(int index);
/// Before he decides something for the weapon in his hand: another may be on its way there. He is told.
bool MustWaitForGear();
/// Onto an empty slot it is a move.
void ProcessItemSlotSwap(int ourSlot, int targetSlot);
/// Asks the player, or tells him why the scroll does nothing for what he wears.
void EnchantWorn(const Item &scroll, const Item &worn);
} // namespace InventoryRequests
