#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"
#include "ui/Screen.h"

/// One food that the player carries into the fight. A press asks the server to let him eat it.
class CombatFoodEntry : public Screen
{
    SCREEN(CombatFoodEntry)
    WIDGET(slot)
    WIDGET(queued) ///< rises when the player has asked for a meal

public:
    explicit CombatFoodEntry(Screen *parent);

    void Setup(const ::Item *item);
    const ::Item *Item() const { return item; }

    void ManuallyConsumeItem();

private:
    static bool CanManuallyInteractWithFood();
    void NotifyOfFood(bool hovered);

    const ::Item *item = nullptr;
    PopoverHandle info;
};
