/*
 * Turns clicks and drops on an item into local popups, events or inventory requests. SetupSlot()
 * and SetupItem() both end in Show(), which derives the look and the mobility of the tile from the
 * slot type and `interactable`. A click goes through OnPressed(), while a drop arrives from
 * putDown() of the base class in DropItemOn(), which chooses between equipping, enchanting and
 * swapping slots.
 */
#include "screens/inventory/ItemTile.h"

#include "base/NumericExtensions.h"
#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/inventory/UIEquipmentSlot.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/OpenPopup.h"

ItemTile::ItemTile(ViewModel *parent) : ItemSlotTile(parent)
{
    SetShortHoverInfo(true);
    WhileActive(square.OnClick, [this] { OnPressed(false); });
    WhileActive(square.OnRightClick, [this] { OnPressed(true); });
}

void ItemTile::SetupSlot(const InventoryItem &content)
{
    slotInGrid = content.Slot;
    // Must be set before Show(), which reads it to decide whether the tile can be moved.
    interactable = true;
    Show(content.SlotType, content.Item, content.ItemAmount);
}

void ItemTile::SetupItem(const ::Item *item, std::int64_t amount, bool interactable)
{
    // Forgets the slot of an earlier SetupSlot(), so that InventorySlot() searches by item
    // instead.
    slotInGrid.reset();
    this->interactable = interactable;
    Show(item ? InventorySlotType::ItemSlot : InventorySlotType::EmptySlot, item, amount);
}

void ItemTile::SetExternalActivation(bool handledExternally, bool alwaysHandledExternally)
{
    this->handledExternally = handledExternally;
    this->alwaysHandledExternally = alwaysHandledExternally;
}

void ItemTile::OnPressed(bool rightButton)
{
    // EndLongTouch() comes first because it must close the details and reset its flag even if the
    // tile is empty.
    if (EndLongTouch() || !Item())
        return;
    if (handledExternally) {
        // With `alwaysHandledExternally` false, the first click clears the flag and the second one
        // opens the item's actions again.
        handledExternally = alwaysHandledExternally;
    } else if (rightButton) {
        // During the tutorial, a right click ends here and does not raise `OnClick` either.
        if (!TutorialState::IsCompleted())
            return;
        if (interactable)
            InventoryRequests::Equip(*Item());
    } else if (interactable) {
        Popups::Prepare<InventoryItemInteractionPopup>().Initialize(*Item(), square.Bounds());
    }
    OnClick(*this);
    if (const auto action = onClickAction) // a copy, because the action may replace `onClickAction`
        action(*this);
}

void ItemTile::DropItemOn(ItemSlotTile &target)
{
    auto *equipmentSlot = dynamic_cast<UIEquipmentSlot *>(&target);
    // With `handledExternally`, dropping the item on an equipment slot only raises an event.
    if (handledExternally && (equipmentSlot || !slotInGrid)) {
        // A tile outside the grid that is dropped on another tile does nothing. A grid tile gets
        // past this block in that case, so its slot can still be swapped.
        if (equipmentSlot)
            OnDraggedToEquipmentSlot(*Item(), *equipmentSlot);
        return;
    }
    // The tile may show an item that the inventory does not hold, and then no request is sent.
    if (!PlayerData::Instance().Inventory.ContainsItem(*Item()))
        return;
    if (equipmentSlot)
        DropOnEquipment(*equipmentSlot);
    else if (const auto *tile = dynamic_cast<ItemTile *>(&target))
        DropOnTile(*tile);
}

void ItemTile::DropOnEquipment(UIEquipmentSlot &target)
{
    const auto &item = *Item();
    OnDraggedToEquipmentSlot(item, target);
    // TakesScroll() is true only if the slot holds an item, which the dereference of
    // `target.Item()` relies on.
    if (target.TakesScroll(item))
        InventoryRequests::EnchantEquipped(item, *target.Item());
    else
        InventoryRequests::EquipDropped(item);
}

void ItemTile::DropOnTile(const ItemTile &target) const
{
    const int ourSlot = InventorySlot();
    const int targetSlot = target.InventorySlot();
    if (ourSlot < 0 || targetSlot < 0)
        Log::Info("Null slot!");
    else
        InventoryRequests::ProcessItemSlotSwap(ourSlot, targetSlot);
}

void ItemTile::Show(InventorySlotType type, const ::Item *item, std::int64_t amount)
{
    slotType = type;
    itemAmount = amount;
    // Must come before the empty name is chosen below, because that reads IsLocked().
    SetLocked(type == InventorySlotType::LockedSlot);
    SetMovable(item && interactable);
    square.SetVisible(type != InventorySlotType::HiddenSlot);
    if (item)
        ShowItem(item, NumericExtensions::ToKMB(amount), {});
    else
        ShowItem(nullptr, {},
                 LocalizationManager::GetLocalizedValue(IsLocked() ? "slot_locked" : "slot_empty"));
}

/// Returns the index of the item's inventory slot, or -1 if the inventory does not contain the item.
int ItemTile::InventorySlot() const
{
    // The optional keeps slot 0 apart from "no slot", so index 0 is returned like any other.
    if (slotInGrid)
        return *slotInGrid;
    return Item() ? PlayerData::Instance().Inventory.GetItemSlot(*Item()) : -1;
}
