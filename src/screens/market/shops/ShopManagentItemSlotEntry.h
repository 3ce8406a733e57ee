#pragma once

#include "messages/PayloadRecords.h"
#include "ui/Screen.h"

/// A place in a player's shop: what he offers there, or nothing.
class ShopManagentItemSlotEntry : public Screen
{
    SCREEN(ShopManagentItemSlotEntry)
    WIDGET(item) ///< its picture and name
    WIDGET(amount)
    WIDGET(price)

public:
    explicit ShopManagentItemSlotEntry(Screen *parent);

    void Setup(const ShopListingItem &listing, std::function<void()> onPressed);
    void SetEmpty(std::function<void()> onPressed);

private:
    std::function<void()> onPressed;
};
