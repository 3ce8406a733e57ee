#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

struct Item;

/// Lets the player hand in items for one of the clan's daily quests.
class QuestItemInteractionPopup : public BaseHardPopup
{
    VIEW_MODEL(QuestItemInteractionPopup)
    WIDGET(nameText)
    WIDGET(picture)
    WIDGET(missingAmount)
    CONTROL(AmountPicker, amount)
    WIDGET(contribute)

public:
    QuestItemInteractionPopup();

    /// Opens the popup, or shows an error if the player does not have the item.
    static void Open(const Item &item);

private:
    void Setup(const Item &item);
    /// Updates the limits of the amount. They change when another member contributes or a task uses up the
    /// items.
    void Refresh();
    void OnContribute();

    const Item *item = nullptr;
};
