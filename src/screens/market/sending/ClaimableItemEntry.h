#pragma once

#include "data/market/ReceivedItems.h"
#include "ui/Screen.h"

/// Something in the withdrawal box, to take or to throw away.
class ClaimableItemEntry : public Screen
{
    SCREEN(ClaimableItemEntry)
    WIDGET(item) ///< its picture and name; nothing for one that this game does not know
    WIDGET(amount)
    WIDGET(claim)
    WIDGET(discard)

public:
    explicit ClaimableItemEntry(Screen *parent);

    void Setup(const ItemIdItemAmountNoSender &line, const std::string &sender);
    bool IsFor(const ItemIdItemAmountNoSender &other) const { return line.ItemId == other.ItemId; }

private:
    ItemIdItemAmountNoSender line;
    std::string sender;
};
