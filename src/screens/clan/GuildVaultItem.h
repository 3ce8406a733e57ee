#pragma once

#include "screens/inventory/ItemSlotTile.h"

/// A stack of items in the clan vault. A click opens the popup for withdrawing items.
class GuildVaultItem : public ItemSlotTile
{
public:
    using Stack = std::pair<const ::Item *, int>;

    explicit GuildVaultItem(ViewModel *parent);

    void Setup(const Stack &stack);
};
