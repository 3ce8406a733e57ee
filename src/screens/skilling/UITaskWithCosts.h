#pragma once

#include "screens/skilling/UITask.h"
#include "ui/Rows.h"
#include "ui/widgets/CostRow.h"

/// The tile of a task that uses materials up: lists them beside what the player owns.
class UITaskWithCosts : public UITask
{
    SCREEN(UITaskWithCosts)
    ROWS(CostRow, costs)
    WIDGET(amount)        ///< how many pieces one completion makes
    WIDGET(affordability) ///< its colour tells

public:
    UITaskWithCosts(Screen *parent, ::TaskType type, const JobTask &task);

    /// What the inventory holds of an item, and with the last two also what is worn of it.
    static std::int64_t GetItemAmount(int itemId, bool includeEnchantments, bool includeCosmetics,
                                      bool includeEquippedItems);

protected:
    void UpdateText() override;

private:
    void UpdateTextInstance(const ItemIdWithCost &cost, CostRow &row) const;

    std::vector<std::pair<ItemIdWithCost, CostRow *>> costRows;
};
