#pragma once

#include "screens/items/ItemOrMonsterDetails.h"
#include "screens/items/ItemPopover.h"

/// A popup beside an item or a monster, with all its details.
class ItemInfoPopup : public ItemPopover
{
    VIEW_MODEL(ItemInfoPopup)
    CHILD(ItemOrMonsterDetails, details)

public:
    void InitializeItem(QRectF targetArea, const ::Item &item, bool isLocalPlayer,
                        bool showBlockingBackground);
    /// Shows a monster's details until the next click.
    void InitializeEnemy(QRectF targetArea, const JobTask &task, bool showBlockingBackground);
    /// Returns `nullptr` while a monster is shown.
    const ::Item *Item() const { return details.Item(); }

protected:
    /// Resets the blocking background for the next widget that opens this popup.
    void OnHidden() override { UseBlockingBackground = false; }

private:
    void Open(QRectF targetArea, bool showBlockingBackground, bool closeOnAnyClick);
};
