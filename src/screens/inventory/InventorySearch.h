#pragma once

#include <unordered_map>

#include "data/items/Item.h"
#include "screens/inventory/InventorySortingButtons.h"
#include "ui/widgets/TextField.h"

/// Filters the inventory by a part of the item's name or by the kind of item. Setting one filter clears the
/// other.
class InventorySearch : public ViewModel
{
    VIEW_MODEL(InventorySearch)
    CONTROL(TextField, query)
    WIDGET(search)
    WIDGET(reset)
    WIDGET(toggleSearch) ///< opens and closes the search on phones
    WIDGET(panel)        ///< on phones, visible while the search is open
    CHILD(InventorySortingButtons, typeFilter)

public:
    /// Emitted when the filter has changed or was cleared.
    Event<> OnChanged;

    explicit InventorySearch(ViewModel *parent);

    bool IsSearching() const;
    bool Matches(const Item &item) const;

    void OnSearchButtonPressed();
    void OnSearchResetButtonPressed();
    /// Opens or closes the search on phones. Closing it also clears the filter, because the player could not
    /// see why items are missing.
    void OnToggleButtonPressed();

private:
    void OnQueryEdited();
    void OnTypeSelected();
    bool ItemMatchesSearchQuery(const Item &item) const;

    std::string normalizedQuery; // the entered text, normalized for comparison
    mutable std::unordered_map<int, std::string> normalizedNames;
    Subscriptions languages;
};
