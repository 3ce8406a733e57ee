#include "screens/inventory/ItemTile.h"

#include "base/NumericExtensions.h"
#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/inventory/UIEquipmentSlot.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/Popups.h"

ItemTile::ItemTile(Screen *above) : ItemPlace(above)
{
    SetShortHoverInfo(true);
    WhileActive(square.OnClick, [this] { OnPressed(false); });
    WhileActive(square.OnRightClick, [this] { OnPressed(true); });
}

void ItemTile::SetupSlot(const InventoryItem &content)
{
    slotInGrid = content.Slot;
    interactable = true;
    Show(content.SlotType, content.Item, content.ItemAmount);
}

void ItemTile::SetupItem(const ::Item *item, std::int64_t amount, bool interactable)
{
    slotInGrid.reset();
    this->interactable = interactable;
    Show(item ? InventorySlotType::ItemSlot : InventorySlotType::EmptySlot, item, amount);
}

void ItemTile::SetExternalActivation(bool externallyActivated, bool permanentlyExternallyActivated)
{
    this->externallyActivated = externallyActivated;
    this->permanentlyExternallyActivated = permanentlyExternallyActivated;
}

void ItemTile::OnPressed(bool rightButton)
{
    if (OnlyLooked() || !Item())
        return;
    if (externallyActivated) {
        externallyActivated = permanentlyExternallyActivated;
    } else if (rightButton) {
        if (!TutorialState::IsCompleted())
            return;
        if (interactable)
            InventoryRequests::Equip(*Item());
    } else if (interactable) {
        Popups::Prepare<InventoryItemInteractionPopup>().Initialize(*Item(), square.Place());
    }
    OnClick(*this);
    if (const auto action = onClickAction) // which may set up another one
        action(*this);
}

void ItemTile::OnDroppedOn(ItemPlace &target)
{
    auto *worn = dynamic_cast<UIEquipmentSlot *>(&target);
    // What a popup lets the player choose may be only worn, and stands for no slot.
    if (externallyActivated && (worn || !slotInGrid)) {
        if (worn)
            OnDraggedToEquipmentSlot(*Item(), *worn);
        return;
    }
    if (!PlayerData::Instance().Inventory.ContainsItem(*Item()))
        return;
    if (worn)
        DropOnEquipment(*worn);
    else if (const auto *tile = dynamic_cast<ItemTile *>(&target))
        DropOnTile(*tile);
}

void ItemTile::DropOnEquipment(UIEquipmentSlot &target)
{
    const auto &item = *Item();
    OnDraggedToEquipmentSlot(item, target);
    if (target.TakesScroll(item))
        InventoryRequests::EnchantWorn(item, *target.Item());
    else
        InventoryRequests::EquipDropped(item);
