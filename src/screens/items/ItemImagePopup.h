#pragma once

#include "screens/items/ItemPopover.h"

struct Item;

/// Shows an item's picture with a few words, such as the food that was just eaten. It is only looked at.
class ItemImagePopup : public ItemPopover
{
    SCREEN(ItemImagePopup)
    WIDGET(itemImage)
    WIDGET(text)
    WIDGET(both) ///< picture and text, as they rise and fade

public:
    ItemImagePopup();

    void Initialize(const Item &item, std::string_view text);
    /// Lets it rise from there and fade, over that many seconds. It ends early when the page changes.
    void DoItemAnimationAsync(double time, QRectF originalPosition);

protected:
    void OnHidden() override { Restore(); }

private:
    void Restore();
    Routine<> Rise(double time);
};
