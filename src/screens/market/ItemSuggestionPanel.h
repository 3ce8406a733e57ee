#pragma once

#include "screens/market/ItemSuggestionEntry.h"
#include "screens/market/TradedItemSearch.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// A search field for items, with a list of matching items to choose from.
class ItemSuggestionPanel : public ViewModel
{
    VIEW_MODEL(ItemSuggestionPanel)
    CONTROL(TextField, query)
    WIDGET(list) ///< The panel with the suggestions, or with `info` if there are none.
    WIDGET(info) ///< Explains why there are no suggestions.
    ROWS(ItemSuggestionEntry, entries)

public:
    enum class Lists {
        WhileInUse, ///< Shows the list only while the field or the list has the keyboard focus.
        Always,
    };

    Event<const Item &> OnItemSelected;

    ItemSuggestionPanel(ViewModel *parent, Lists lists);

    /// Suggests only items that the player owns, with their amounts, instead of all items that can be traded.
    void SetOwnedOnly(bool ownedOnly) { this->ownedOnly = ownedOnly; }
    /// Clears the search field.
    void Reset();
    void Hide() { setInUse(false); }

    /// Called when the search field or the list gets the keyboard focus, and when both have lost it. Clicking
    /// a suggestion keeps the focus, because the list would otherwise be hidden before the click arrives.
    Q_INVOKABLE void setInUse(bool hasFocus);

private:
    void Refresh();
    void OnChosen(const Item &item);

    const Lists lists;
    bool ownedOnly = false;
    bool inUse = false;
    TradedItemSearch search;
};
