#pragma once

#include "data/inventory/SortingType.h"
#include "ui/Rows.h"
#include "ui/text/LocalizationText.h"

/// A button that filters the inventory by one kind of item. The button's value is 1 while it is selected.
class ItemFilterButton : public ViewModel
{
    VIEW_MODEL(ItemFilterButton)
    WIDGET(button)
    CONTROL(LocalizationText, name)

public:
    const SortingType Type;

    ItemFilterButton(ViewModel *parent, SortingType type, std::string_view icon, std::string_view nameKey);
};

/// The buttons that filter the inventory: one for each kind of item (`SortingType`), and one for all items.
class InventorySortingButtons : public ViewModel
{
    VIEW_MODEL(InventorySortingButtons)
    ROWS(ItemFilterButton, buttons)

public:
    Event<> OnPressed;

    explicit InventorySortingButtons(ViewModel *parent);

    SortingType ActiveFilter() const { return activeFilter; }

    void OnSortingButtonPressed(SortingType type);
    /// Selects the button for all items without emitting `OnPressed`.
    void ClearHighlight() { Highlight(SortingType::None); }

    // Removes the filter. Currently unused.
    void OnClearSortingButtonPressed() { OnSortingButtonPressed(SortingType::None); }

private:
    void Highlight(SortingType type);

    SortingType activeFilter = SortingType::None;
};
