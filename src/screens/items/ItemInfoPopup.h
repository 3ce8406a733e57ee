#pragma once

#include "screens/items/ItemDetails.h"
#include "screens/items/ItemPopover.h"

/// A popup beside an item or a monster, with all its details.
class ItemInfoPopup : public ItemPopover
{
    SCREEN(ItemInfoPopup)
    CHILD(ItemDetails, details)

public:
    void InitializeItem(QRectF position, const ::Item &item, bool isLocalPlayer, bool showBlockingBackground);
    /// Closes with the next click anywhere.
    void InitializeEnemy(QRectF position, const JobTask &task, bool showBlockingBackground);
    /// `nullptr` for a monster.
    const ::Item *Item() const { return details.Item(); }

protected:
    /// Resets the background, because each caller that opens the popup sets it again if needed.
    void OnHidden() override { UseBlockingBackground = false; }

private:
    void Open(QRectF position, bool showBlockingBackground, bool closeOnAnyClick);
};
