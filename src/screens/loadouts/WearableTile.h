#pragma once

#include "screens/inventory/ItemTile.h"

/// An item that the player may put into a loadout, by a press or by a drag onto the figure.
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
