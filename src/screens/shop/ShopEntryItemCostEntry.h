#pragma once

#include "ui/widgets/CostRow.h"

/// Gold or an item that something in the shop costs, and whether the player has that much.
class ShopEntryItemCostEntry : public CostRow
{
public:
    explicit ShopEntryItemCostEntry(Screen *parent) : CostRow(parent) {}

    void Setup(const Item &item, std::int64_t cost);
};
