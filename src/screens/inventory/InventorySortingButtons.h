#pragma once

#include "data/inventory/SortingType.h"
#include "ui/Rows.h"
#include "ui/text/LocalizationText.h"

/// Its value is 1 while its kind is the chosen one.
class SortingButton : public Screen
{
    SCREEN(SortingButton)
    WIDGET(button)
    CONTROL(LocalizationText, name)

public:
    const SortingType Type;

    SortingButton(Screen *parent, SortingType type, std::string_view icon, std::string_view nameKey);
};

/// One button for each kind of items, and one for all of them.
class InventorySortingButtons : public Screen
{
    SCREEN(InventorySortingButtons)
    ROWS(SortingButton, buttons)

public:
    Event<> OnPressed;

    explicit InventorySortingButtons(Screen *parent);

    /// `None` while all items are wanted.
    SortingType ActiveSortingType() const { return activeSortingType; }

    void OnSortingButtonPressed(SortingType type);
    /// Back to all items, without a word.
    void ClearHighlight() { Highlight(SortingType::None); }

    // Without a caller in the game.
    void OnClearSortingButtonPressed() { OnSortingButtonPressed(SortingType::None); }

private:
    void Highlight(SortingType type);

    SortingType activeSortingType = SortingType::None;
};
