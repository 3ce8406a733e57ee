#pragma once

#include "data/inventory/ItemSlots.h"
#include "data/items/ItemDatabase.h"
#include "screens/inventory/ItemSlotTile.h"

class UIEquipmentSlot;

/// An item and its amount: an inventory slot, or a copy of an item in a popup. If the tile is interactable, a
/// click opens the item's actions, a right click equips the item, and a drag moves or equips it.
class ItemTile : public ItemSlotTile
{
public:
    Event<ItemTile &> OnClick;
    Event<const ::Item &, UIEquipmentSlot &> OnDraggedToEquipmentSlot;

    explicit ItemTile(ViewModel *parent);

    void SetupSlot(const InventoryItem &content);
    /// Shows an item in a tile that is not part of the inventory's grid. Actions on it apply to the inventory
    /// slot that contains the same item. `nullptr` clears the tile.
    void SetupItem(const ::Item *item, std::int64_t amount, bool interactable);
    void ResetItem() { SetupItem(nullptr, 0, false); }
    /// Shows an item without any actions. `Stack` can be any struct of an item id and an amount, so that
    /// `Rows<ItemTile>::Fill` can show a list of them.
    template<class Stack>
    void Setup(const Stack &stack)
    {
        const auto &[itemId, amount] = stack;
        SetupItem(ItemDatabase::FindItem(itemId), amount, false);
    }

    InventorySlotType SlotType() const { return slotType; }
    std::int64_t ItemAmount() const { return itemAmount; }
    void SetAmount(std::int64_t amount) { Show(slotType, Item(), amount); }

    /// The short tooltip has the item's name and value. The long one has all details.
    void SetShortHoverInfo(bool isShort)
    {
        SetDetailLevel(isShort ? DetailLevel::Value : DetailLevel::Everything);
    }

    /// Sets the function that is called after `OnClick`. Replaces the previous one.
    void SetupOnClickAction(std::function<void(ItemTile &)> action) { onClickAction = std::move(action); }
    /// If `handledExternally` is true, the next click only emits `OnClick`, and does not open the item's
    /// actions. `alwaysHandledExternally` extends this to all clicks.
    void SetExternalActivation(bool handledExternally, bool alwaysHandledExternally);

    // Currently unused.
    void DecreaseAmount(std::int64_t less) { SetAmount(itemAmount - less); }
    void IncrementAmount(std::int64_t more) { SetAmount(itemAmount + more); }

private:
    void OnPressed(bool rightButton);
    void DropItemOn(ItemSlotTile &target) override;
    void DropOnEquipment(UIEquipmentSlot &target);
    void DropOnTile(const ItemTile &target) const;

    void Show(InventorySlotType type, const ::Item *item, std::int64_t amount);
    int InventorySlot() const;

    std::function<void(ItemTile &)> onClickAction;
    InventorySlotType slotType = InventorySlotType::EmptySlot;
    std::int64_t itemAmount = 0;
    std::optional<int> slotInGrid;
    bool interactable = false;
    bool handledExternally = false;
    bool alwaysHandledExternally = false;
};
