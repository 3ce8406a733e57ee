#pragma once

#include "data/items/ItemDatabase.h"
#include "screens/debug/DebugNumber.h"
#include "ui/LazyRows.h"

/// Adds an amount of an item to the inventory, or removes it if the amount is negative.
class DebugItemEntry : public ViewModel
{
    VIEW_MODEL(DebugItemEntry)
    WIDGET(item)
    CHILD(DebugNumber, amount)
    WIDGET(add)

public:
    explicit DebugItemEntry(ViewModel *parent);

    void Setup(const Item *item);

private:
    void OnAddInventoryButtonPressed() const;

    const Item *record = nullptr;
};

/// Developer tools that change the player's items, on the client and on the server.
class DebugItemsPanel : public ViewModel
{
    VIEW_MODEL(DebugItemsPanel)
    CONTROL(TextField, search)
    WIDGET(find)
    WIDGET(reset)
    WIDGET(fillWithJunk)
    LAZY_ROWS(DebugItemEntry, const Item *, items)

public:
    explicit DebugItemsPanel(ViewModel *parent);

protected:
    void OnShown() override { OnItemSearchButtonPressed(); }

private:
    void OnItemSearchButtonPressed();
    static void ResetInventoryAndGold();
    static void FillInventoryWithJunk();
};
