#pragma once

#include "ui/widgets/CostRow.h"

/// An amount of gold or of an item that a purchase costs. Coloured by whether the player has it.
class ShopEntryItemCostEntry : public CostRow
{
public:
    explicit ShopEntryItemCostEntry(Screen *parent) : CostRow(parent) {}

    void Setup(const Item &item, std::int64_t cost);
};
