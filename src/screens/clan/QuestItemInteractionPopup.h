#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

struct Item;

/// Lets the player hand in items for one of the clan's daily quests.
class QuestItemInteractionPopup : public BaseHardPopup
{
    SCREEN(QuestItemInteractionPopup)
    WIDGET(nameText)
    WIDGET(picture)
    WIDGET(needed)
    CONTROL(AmountPicker, amount)
    WIDGET(contribute)

public:
    QuestItemInteractionPopup();

    /// Shows an error instead if the player does not have the item.
    static void Open(const Item &item);

private:
    void Setup(const Item &item);
    /// Updates the limits, because another member may contribute or a task may use up the items.
    void Refresh();
    void OnContribute();

    const Item *item = nullptr;
};
