/*
 * Shows one equipped item and sends the requests that take it off. Refresh() reads the item from
 * the player's data and passes it to SetItemSprite(), which can also be called directly with
 * another item. The slot also follows moves that start on other tiles, and highlights itself if
 * the moved item fits.
 */
#include "screens/inventory/UIEquipmentSlot.h"

#include "base/NumberFormat.h"
#include "data/items/Enchanting.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/inventory/ItemTile.h"
#include "state/player/PlayerData.h"

UIEquipmentSlot::UIEquipmentSlot(ViewModel *parent, EquipmentSlot slot, bool itemCanBeModified)
    : EquipmentSlotTile(parent, slot), itemCanBeModified(itemCanBeModified)
{
    if (itemCanBeModified)
        SetDetailLevel(DetailLevel::Everything);
    WhileActive(square.OnClick, [this] { OnClick(); });
    WhileActive(square.OnRightClick, [this] { OnClick(); });
    // Both events can share a handler because `carried` is set or cleared before they are raised.
    WhileActive(OnStartDragItem, [this] { HighlightForCarriedItem(); });
    WhileActive(OnEndDragItem, [this] { HighlightForCarriedItem(); });
}

void UIEquipmentSlot::SetItemSprite(const ::Item *item, int amount)
{
    // A single piece shows no number: an amount of 1 gives an empty text, 2 gives "2".
    const bool counted = item && item->EquipmentSlot == EquipmentSlot::Ammunition && amount > 1;
    ShowEquipped(item, counted ? NumberFormat::Grouped(amount) : "");
    // The two conditions cancel each other out: an item with `FlipSprite` is mirrored in other
    // slots but not in `BootsLeft`.
    SetIconMirrored((item && item->FlipSprite) != (Slot() == EquipmentSlot::BootsLeft));
    SetMovable(item && itemCanBeModified);
}

void UIEquipmentSlot::Refresh()
{
    const auto &equipment = PlayerData::Instance().Equipment;
    const int ammunition = equipment.GetAmmunitionAmount();
    // Shows an empty slot if the ammunition is used up, even while the ammunition item is still equipped.
    const bool usedUp = Slot() == EquipmentSlot::Ammunition && ammunition <= 0;
    SetItemSprite(usedUp ? nullptr : equipment.TryGetItemInEquipmentSlot(SlotOfItems()), ammunition);
    // The equipped item may have changed during a move, and with it whether the carried scroll
    // fits.
    HighlightForCarriedItem();
}

bool UIEquipmentSlot::TakesScroll(const ::Item &item) const
{
    return item.ScrollType != EnchantmentScrollType::None && Item() &&
           Item()->UsableEnchantmentScroll != EnchantmentScrollType::None;
}

void UIEquipmentSlot::OnClick()
{
    if (EndLongTouch())
        return;
    // Raised for empty and read-only slots too, and before the request is sent.
    OnItemClicked(*this);
    if (itemCanBeModified && Item())
        InventoryRequests::Unequip(*Item());
}

void UIEquipmentSlot::DropItemOn(ItemSlotTile &target)
{
    // A move starts only from a movable tile, and SetItemSprite() makes the tile movable only if
    // it has an item.
    if (dynamic_cast<ItemTile *>(&target))
        InventoryRequests::Unequip(*Item());
}

void UIEquipmentSlot::HighlightForCarriedItem()
{
    const auto *carried = Carried() ? Carried()->Item() : nullptr;
    SetHighlighted(carried && (carried->EquipmentSlot == SlotOfItems() ||
                               (Item() && Enchanting::CanEnchant(*Item(), *carried))));
}
