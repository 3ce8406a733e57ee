#pragma once

#include "screens/items/ItemDetails.h"
#include "screens/items/ItemPopover.h"

/// Stands beside an item or a monster, and tells all that there is to know of it.
class ItemInfoPopup : public ItemPopover
{
    SCREEN(ItemInfoPopup)
    CHILD(ItemDetails, details)

public:
    void InitializeItem(QRectF position, const ::Item &item, bool isLocalPlayer, bool showBlockingBackground);
    /// Any press closes it.
    void InitializeEnemy(QRectF position, const JobTask &task, bool showBlockingBackground);
    /// Null for a monster.
    const ::Item *Item() const { return details.Item(); }

protected:
    /// Whoever opens it next asks for the background anew.
    void OnHidden() override { UseBlockingBackground = false; }

private:
    void Open(QRectF position, bool showBlockingBackground, bool closeOnAnyClick);
};
