/*
 * Searches for items as the player types and emits the chosen one through `OnItemSelected`.
 * `Refresh` derives the whole list from the text, the focus state and the owned-only switch, so
 * edits, focus changes and inventory updates can share it.
 */
#include "screens/market/ItemSuggestionPanel.h"

#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
constexpr size_t MaxSuggestions = 10;
} // namespace

ItemSuggestionPanel::ItemSuggestionPanel(ViewModel *parent, Lists lists) : ViewModel(parent), lists(lists)
{
    // Typing also opens the list again if a choice has closed it while the field kept the focus.
    WhileActive(query.OnEdit, [this] { setInUse(true); });
    WhileActive(query.OnSubmit, [this] {
        // Chooses the first match through its button, on the same path as a click. The visibility
        // check is needed because `Refresh` does not update the entries of a hidden list, so they
        // may belong to an older search.
        if (list.IsVisible() && entries.Size() > 0)
            entries[0].name.click();
    });
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated);
}

void ItemSuggestionPanel::Reset()
{
    query.SetText("");
    Hide();
}

void ItemSuggestionPanel::setInUse(bool hasFocus)
{
    inUse = hasFocus;
    Refresh();
}

void ItemSuggestionPanel::Refresh()
{
    list.SetVisible(inUse || lists == Lists::Always);
    if (!list.IsVisible())
        return;
    const auto matches = ownedOnly ? TradedItemSearch::FindOwned(query.Text(), MaxSuggestions)
                                   : search.Find(query.Text(), MaxSuggestions);
    info.SetVisible(matches.empty());
    info.SetMarkup(Markup::Localized(query.TrimmedText().empty() ? "no_item_suggestions"
                                     : ownedOnly                 ? "no_items_found"
                                                                 : "nothing_traded_like_that"));
    entries.Fill(
        matches, [this](ItemSuggestionEntry &entry, const Item *item) { entry.Setup(*item, ownedOnly); },
        [this](const Item &item) { OnChosen(item); });
}

void ItemSuggestionPanel::OnChosen(const Item &item)
{
    // A list that is always shown keeps its text and matches after a choice.
    if (lists == Lists::WhileInUse)
        Reset();
    OnItemSelected(item);
}
