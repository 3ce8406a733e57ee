#pragma once

#include "screens/skilling/UITask.h"
#include "ui/Rows.h"
#include "ui/widgets/CostRow.h"

/// The tile of a task that consumes materials. Lists them with the amounts that the player owns.
class UITaskWithCosts : public UITask
{
    VIEW_MODEL(UITaskWithCosts)
    ROWS(CostRow, costs)
    WIDGET(amount)        ///< Number of items per completion, if more than one.
    WIDGET(affordability) ///< Green if the player has all materials, otherwise red.

public:
    UITaskWithCosts(ViewModel *parent, ::TaskType type, const JobTask &task);

    /// Returns how many of an item the player has. The parameters specify whether enchanted versions,
    /// cosmetic variants and equipped items are included.
    static std::int64_t GetItemAmount(int itemId, bool includeEnchantments, bool includeCosmetics,
                                      bool includeEquippedItems);

protected:
    void UpdateText() override;

private:
    void UpdateTextInstance(const ItemIdWithCost &cost, CostRow &row) const;

    std::vector<std::pair<ItemIdWithCost, CostRow *>> costRows;
};
