#pragma once

#include "data/items/Item.h"

/// An entry in the table of all items. Can be used like a pointer to the `Item`.
///
/// Four of five entries are cosmetic variants, and few of them are ever used. So the `Item` of a variant is
/// only created when it is first used. It then lives until the program ends.
class ItemEntry
{
public:
    explicit ItemEntry(const Item &item) : record(&item) {}
    ItemEntry(const Item &original, int variantId) : original(&original), variantId(variantId) {}

    /// True for a cosmetic variant, even before its `Item` has been created.
    bool IsCosmeticVariant() const { return original; }

    operator const Item *() const { return record ? record : record = MakeVariant(); }
    const Item *operator->() const { return *this; }

private:
    const Item *MakeVariant() const;

    mutable const Item *record = nullptr;
    const Item *original = nullptr;
    int variantId = 0;
};
