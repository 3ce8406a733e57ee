#pragma once

#include "screens/inventory/ItemTile.h"

/// An item that the player can add to the edited loadout, by clicking it or dragging it onto the figure.
class WearableTile : public ItemTile
{
public:
    WearableTile(ViewModel *parent, const std::function<void(const ::Item &)> &onChosen) : ItemTile(parent)
    {
        // Clicks only emit `OnClick`, and do not open the item's actions.
        SetExternalActivation(true, true);
        WhileActive(OnClick, [this, onChosen] { onChosen(*Item()); });
        WhileActive(OnDraggedToEquipmentSlot, [onChosen](const ::Item &item, auto &&...) { onChosen(item); });
    }
};
