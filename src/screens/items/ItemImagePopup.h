#pragma once

#include "screens/items/ItemPopover.h"

struct Item;

/// An animated picture of an item with a short text, for example of food that the player has eaten. It does
/// not react to input.
class ItemImagePopup : public ItemPopover
{
    VIEW_MODEL(ItemImagePopup)
    WIDGET(itemImage)
    WIDGET(text)
    WIDGET(content) ///< the picture and the text, which are animated together

public:
    ItemImagePopup();

    void Initialize(const Item &item, std::string_view text);
    /// Moves the picture up from `originalPosition` and fades it out within `time` seconds. Changing the page
    /// ends the animation early.
    void DoItemAnimationAsync(double time, QRectF originalPosition);

protected:
    void OnHidden() override { Restore(); }

private:
    void Restore();
    Routine<> Rise(double time);
};
