#pragma once

#include "screens/items/EnchantableItemEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct JobTask;

/// Asks which piece of jewellery a symbol is to go into, and shows what will come of it.
class SymbolEnchantmentCreationPopup : public BaseHardPopup
{
    SCREEN(SymbolEnchantmentCreationPopup)
    WIDGET(titleText)
    ROWS(EnchantableItemEntry, candidates)
    CHILD(EnchantableItemEntry, usedJewelry)
    CHILD(EnchantableItemEntry, usedSymbol)
    CHILD(EnchantableItemEntry, resultJewelry)
    WIDGET(craft)

public:
    SymbolEnchantmentCreationPopup();

    /// Opens it, unless the game data lacks something.
    static void Open(const JobTask &task);

private:
    void Setup(const JobTask &task);
    void OnJewelryItemClicked(const Item &item);
    void OnChosenJewelryCleared();
    void OnCraftButtonPressed() const;

    const JobTask *task = nullptr;
};
