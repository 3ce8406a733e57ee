#pragma once

#include "data/items/ItemDatabase.h"
#include "screens/debug/DebugNumber.h"
#include "ui/LazyRows.h"

/// An item, and how many to add. A negative number takes them away.
class DebugItemEntry : public Screen
{
    SCREEN(DebugItemEntry)
    WIDGET(item)
    CHILD(DebugNumber, amount)
    WIDGET(add)

public:
    explicit DebugItemEntry(Screen *parent);

    void Setup(const Item *item);

private:
    void OnAddInventoryButtonPressed() const;

    const Item *record = nullptr;
};

/// Changes what the player owns. The server does the same, and does not answer.
class DebugItemsPanel : public Screen
{
    SCREEN(DebugItemsPanel)
    CONTROL(TextField, search)
    WIDGET(find)
    WIDGET(reset)
    WIDGET(fillWithJunk)
    LAZY_ROWS(DebugItemEntry, const Item *, items)

public:
    explicit DebugItemsPanel(Screen *parent);

protected:
    void OnShown() override { OnItemSearchButtonPressed(); }

private:
    void OnItemSearchButtonPressed();
    static void ResetInventoryAndGold();
    static void FillInventoryWithJunk();
};
