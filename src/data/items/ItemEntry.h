#pragma once

#include "data/items/Item.h"

/// Stands for an item in the table of all items, and is used like a pointer to its record.
///
/// Four of five entries are cosmetic variants, and hardly any of them is ever seen. So the record of a
/// variant is made when it is first asked for, and then stays until the program ends.
class ItemEntry
{
public:
    explicit ItemEntry(const Item &item) : record(&item) {}
    ItemEntry(const Item &original, int variantId) : original(&original), variantId(variantId) {}

    /// Asks nothing of the record.
    bool IsCosmeticVariant() const { return original; }

    operator const Item *() const { return record ? record : record = MakeVariant(); }
    const Item *operator->() const { return *this; }

private:
    const Item *MakeVariant() const;

    mutable const Item *record = nullptr;
    const Item *original = nullptr;
    int variantId = 0;
};
