#pragma once

#include "data/combat/EnemyLoot.h"
#include "screens/items/BaseInfoLogic.h"

/// A row of a loot table: the item, its amount and its probability. A click shows the item's details.
class LootInfoItem : public ViewModel
{
    VIEW_MODEL(LootInfoItem)
    WIDGET(item)
    WIDGET(amount)
    WIDGET(chance)

public:
    explicit LootInfoItem(ViewModel *parent) : ViewModel(parent) {}

    /// `hideItem` shows a question mark instead of a rare item. The amounts are multiplied by `multiplier`.
    void Setup(const EnemyLoot &loot, bool hideItem, int multiplier = 1);

private:
    ItemInfoLogic itemHoverInfo{item};
};
