#pragma once

#include "data/market/ReceivedItems.h"
#include "ui/ViewModel.h"

/// An item in the withdrawal box. The player can claim or discard it.
class ClaimableItemEntry : public ViewModel
{
    VIEW_MODEL(ClaimableItemEntry)
    WIDGET(item) ///< Picture and name. Empty if the item is not in the game data.
    WIDGET(amount)
    WIDGET(claim)
    WIDGET(discard)

public:
    explicit ClaimableItemEntry(ViewModel *parent);

    void Setup(const ItemIdItemAmountNoSender &line, const std::string &sender);
    bool IsFor(const ItemIdItemAmountNoSender &other) const { return line.ItemId == other.ItemId; }

private:
    ItemIdItemAmountNoSender line;
    std::string sender;
};
