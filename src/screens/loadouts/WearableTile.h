#pragma once

#include "screens/inventory/ItemTile.h"

/// An item that the player can add to the edited loadout, by clicking it or dragging it onto the figure.
class WearableTile : public ItemTile
{
public:
    WearableTile(Screen *parent, const std::function<void(const ::Item &)> &choose) : ItemTile(parent)
    {
        SetExternalActivation(true, true);
        WhileActive(OnClick, [this, choose] { choose(*Item()); });
        WhileActive(OnDraggedToEquipmentSlot, [choose](const ::Item &item, auto &&...) { choose(item); });
    }
};
