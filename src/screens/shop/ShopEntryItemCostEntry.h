#pragma once

#include "ui/widgets/CostRow.h"

/// An amount of gold or of an item that a purchase costs. The colour shows whether the player has enough.
class ShopEntryItemCostEntry : public CostRow
{
public:
    explicit ShopEntryItemCostEntry(ViewModel *parent) : CostRow(parent) {}

    void Setup(const Item &item, std::int64_t cost);
};
