#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"
#include "ui/ViewModel.h"

/// One type of food in the player's inventory during a fight. A click sends a request to eat it.
class CombatFoodEntry : public ViewModel
{
    VIEW_MODEL(CombatFoodEntry)
    WIDGET(slot)
    WIDGET(queuedText) ///< a text that rises from the slot after the player has clicked the food

public:
    explicit CombatFoodEntry(ViewModel *parent);

    void Setup(const ::Item *item);
    const ::Item *Item() const { return item; }

    void ManuallyConsumeItem();
    /// Shows or hides the food's details. Called by the view, also while the food cannot be eaten.
    Q_INVOKABLE void showDetails(bool hovered);

private:
    static bool CanManuallyInteractWithFood();

    const ::Item *item = nullptr;
    PopoverHandle info;
};
