#pragma once

#include <unordered_map>

#include "data/items/Item.h"
#include "screens/inventory/InventorySortingButtons.h"
#include "ui/widgets/TextField.h"

/// What the player looks for among his items: a part of their name, or one kind of them. What he chose last
/// counts.
class InventorySearch : public Screen
{
    SCREEN(InventorySearch)
    CONTROL(TextField, query)
    WIDGET(search)
    WIDGET(reset)
    WIDGET(toggle) ///< opens and closes it where room is short
    WIDGET(panel)  ///< visible while it is open there
    CHILD(InventorySortingButtons, kinds)

public:
    /// He looks for something else, or for nothing any more.
    Event<> OnChanged;

    explicit InventorySearch(Screen *parent);

    bool IsSearching() const;
    bool Finds(const Item &item) const;

    void OnSearchButtonPressed();
    void OnSearchResetButtonPressed();
    /// What is closed looks for nothing, since nobody would see why items are missing.
    void OnToggleButtonPressed();

private:
    void OnQueryEdited();
    void OnKindChosen();
    bool ItemMatchesSearchQuery(const Item &item) const;

    std::string searched; // the query, made ready for comparing
    mutable std::unordered_map<int, std::string> searchedNames;
    Subscriptions languages;
};
