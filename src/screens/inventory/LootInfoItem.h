#pragma once

#include "data/combat/EnemyLoot.h"
#include "screens/items/BaseInfoLogic.h"

/// One thing that may be found: what it is, how much of it, and how likely that is. A press tells more of it.
class LootInfoItem : public Screen
{
    SCREEN(LootInfoItem)
    WIDGET(item) ///< its picture and name
    WIDGET(amount)
    WIDGET(chance)

public:
    explicit LootInfoItem(Screen *parent) : Screen(parent) {}

    /// `hideItem` keeps a rare find secret. The amounts are multiplied.
    void Setup(const EnemyLoot &loot, bool hideItem, int multiplier = 1);

private:
    ItemInfoLogic itemHoverInfo{item};
};
