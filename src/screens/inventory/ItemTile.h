#pragma once

#include "data/inventory/ItemSlots.h"
#include "data/items/ItemDatabase.h"
#include "screens/inventory/ItemSlotTile.h"

class UIEquipmentSlot;

/// An item and its amount: a slot of the inventory's grid, or a copy in a popup that lists items. While it
/// is interactable, a press offers all that can be done with the item, a right press wears it, and a drag
/// moves or wears it.
class ItemTile : public ItemSlotTile
{
public:
    Event<ItemTile &> OnClick;
    Event<const ::Item &, UIEquipmentSlot &> OnDraggedToEquipmentSlot;

    explicit ItemTile(Screen *parent);

    /// Makes it that slot of the inventory.
    void SetupSlot(const InventoryItem &content);
    /// Makes it a copy, which stands for the slot that holds the item. Null empties it.
    void SetupItem(const ::Item *item, std::int64_t amount, bool interactable);
    void ResetItem() { SetupItem(nullptr, 0, false); }
    /// Only to look at: an `ItemStack`, or whatever else is an item's id and how many there are of it. So
    /// `loot.Fill(stacks)` shows a list of them.
    template<class Stack>
    void Setup(const Stack &stack)
    {
        const auto &[itemId, amount] = stack;
        SetupItem(ItemDatabase::FindItem(itemId), amount, false);
    }

    InventorySlotType SlotType() const { return slotType; }
    std::int64_t ItemAmount() const { return itemAmount; }
    void SetAmount(std::int64_t amount) { Show(slotType, Item(), amount); }

    /// Under the pointer it tells the item's name and value; otherwise all that there is to know.
    void SetShortHoverInfo(bool isShort) { SetInfo(isShort ? Info::Value : Info::Everything); }

    /// Told of each press after `OnClick`. Replaces an earlier one.
    void SetupOnClickAction(std::function<void(ItemTile &)> action) { onClickAction = std::move(action); }
    /// While another feature lets the player choose an item, a press only reports it: once, or for good.
    void SetExternalActivation(bool externallyActivated, bool permanentlyExternallyActivated);

    // Without a caller in the game.
    void DecreaseAmount(std::int64_t less) { SetAmount(itemAmount - less); }
    void IncrementAmount(std::int64_t more) { SetAmount(itemAmount + more); }

private:
    void OnPressed(bool rightButton);
    void OnDroppedOn(ItemSlotTile &target) override;
    void DropOnEquipment(UIEquipmentSlot &target);
    void DropOnTile(const ItemTile &target) const;

    void Show(InventorySlotType type, const ::Item *item, std::int64_t amount);
    int InventorySlot() const;

    std::function<void(ItemTile &)> onClickAction;
    InventorySlotType slotType = InventorySlotType::EmptySlot;
    std::int64_t itemAmount = 0;
    std::optional<int> slotInGrid;
    bool interactable = false;
    bool externallyActivated = false;
    bool permanentlyExternallyActivated = false;
};
