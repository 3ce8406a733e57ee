#pragma once

#include "screens/items/EnchantableItemEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct JobTask;

/// Lets the player choose the jewellery to combine with a symbol, and shows the result.
class SymbolEnchantmentCreationPopup : public BaseHardPopup
{
    VIEW_MODEL(SymbolEnchantmentCreationPopup)
    WIDGET(titleText)
    ROWS(EnchantableItemEntry, candidates)
    CHILD(EnchantableItemEntry, usedJewelry)
    CHILD(EnchantableItemEntry, usedSymbol)
    CHILD(EnchantableItemEntry, resultJewelry)
    WIDGET(craft)

public:
    SymbolEnchantmentCreationPopup();

    /// Opens the popup for a task that combines a symbol with jewellery, unless the game data of the task is
    /// incomplete.
    static void Open(const JobTask &task);

private:
    void Setup(const JobTask &task);
    void OnJewelryItemClicked(const Item &item);
    void OnChosenJewelryCleared();
    void OnCraftButtonPressed() const;

    const JobTask *task = nullptr;
};
