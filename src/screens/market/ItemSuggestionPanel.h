#pragma once

#include "screens/market/ItemSuggestionEntry.h"
#include "screens/market/TradedItemSearch.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// Turns what the player types into a short list of items to choose from.
class ItemSuggestionPanel : public Screen
{
    SCREEN(ItemSuggestionPanel)
    CONTROL(TextField, query)
    WIDGET(list) ///< visible while there is something to choose from, or to say
    WIDGET(info) ///< stands in for the suggestions where there are none, and says why
    ROWS(ItemSuggestionEntry, entries)

public:
    enum class Lists {
        WhileInUse, ///< only while the player types or goes through the list
        Always,
    };

    Event<const Item &> OnItemSelected;

    ItemSuggestionPanel(Screen *parent, Lists lists);

    /// Suggests what the player has, with its amount, instead of all that is traded.
    void SetOwnedOnly(bool ownedOnly) { this->ownedOnly = ownedOnly; }
    /// Forgets what was typed.
    void Reset();
    void Hide() { use(false); }

    /// The keyboard came into the field or the list, or has left both. A press on the list leaves it in the
    /// field: the list must not go before the press has chosen.
    Q_INVOKABLE void use(bool inside);

private:
    void Refresh();
    void OnChosen(const Item &item);

    const Lists lists;
    bool ownedOnly = false;
    bool inUse = false;
    TradedItemSearch search;
};
