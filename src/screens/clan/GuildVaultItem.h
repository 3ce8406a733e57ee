#pragma once

#include "screens/inventory/ItemSlotTile.h"

/// A kind of item in the clan's vault. A press takes some of it out.
class GuildVaultItem : public ItemSlotTile
{
public:
    using Stack = std::pair<const ::Item *, int>;

    explicit GuildVaultItem(Screen *parent);

    void Setup(const Stack &stack);
};
