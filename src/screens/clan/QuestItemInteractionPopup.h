#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

struct Item;

/// Hands in items for one of the clan's daily quests.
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

    /// Unless the player has none, which it says.
    static void Open(const Item &item);

private:
    void Setup(const Item &item);
    /// Another member may finish the quest, or a task use the items up.
    void Refresh();
    void OnContribute();

    const Item *item = nullptr;
};
