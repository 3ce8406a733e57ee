#pragma once

#include "screens/inventory/ItemPlace.h"

/// A kind of item in the clan's vault. A press takes some of it out.
class GuildVaultItem : public ItemPlace
{
public:
    using Stack = std::pair<const ::Item *, int>;

    explicit GuildVaultItem(Screen *above);

    void Setup(const Stack &stack);
};
