/*
 * Decides which items the inventory shows, either by a text in the name or by a kind of item. A
 * search stores the normalized text and clears the kind, and selecting a kind clears the text.
 * Both then emit `OnChanged`, after which `IsSearching` and `Matches` give the new result.
 */
#include "screens/inventory/InventorySearch.h"

#include "base/Utf8.h"
#include "engine/LocalizationManager.h"

InventorySearch::InventorySearch(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(query.OnSubmit, [this] { OnSearchButtonPressed(); });
    WhileActive(search.OnClick, [this] {
        OnSearchButtonPressed();
        query.SetFocused(true);
    });
    WhileActive(reset.OnClick, [this] { OnSearchResetButtonPressed(); });
    WhileActive(toggleSearch.OnClick, [this] { OnToggleButtonPressed(); });
    WhileActive(query.OnEdit, [this] { OnQueryEdited(); });
    WhileActive(typeFilter.OnPressed, [this] { OnTypeSelected(); });
    // The cached names are in the previous language, so they are dropped and built again when next
    // needed.
    languages.Subscribe(LocalizationManager::OnLanguageSet, [this] { normalizedNames.clear(); });
    reset.SetVisible(false);
    panel.SetVisible(false);
}

bool InventorySearch::IsSearching() const
{
    return !normalizedQuery.empty() || typeFilter.ActiveFilter() != SortingType::None;
}

bool InventorySearch::Matches(const Item &item) const
{
    // The text takes precedence. The kind of item counts only while the text is empty.
    return normalizedQuery.empty() ? IsOfSortingType(item, typeFilter.ActiveFilter())
                                   : ItemMatchesSearchQuery(item);
}

void InventorySearch::OnSearchButtonPressed()
{
    // The query and the names go through the same normalization, so that a plain substring search
    // can compare them.
    normalizedQuery = Utf8::ToSearchText(query.Text());
    typeFilter.ClearHighlight();
    OnChanged();
}

void InventorySearch::OnSearchResetButtonPressed()
{
    query.SetText("");
    reset.SetVisible(false);
    OnSearchButtonPressed();
}

void InventorySearch::OnQueryEdited()
{
    // Filters at each edit, without waiting for a submit. Deleting the last character therefore
    // ends the search.
    reset.SetVisible(!query.Text().empty());
    OnSearchButtonPressed();
}

void InventorySearch::OnToggleButtonPressed()
{
    panel.SetVisible(!panel.IsVisible());
    if (!panel.IsVisible())
        OnSearchResetButtonPressed();
}

void InventorySearch::OnTypeSelected()
{
    normalizedQuery.clear();
    query.SetText("");
    reset.SetVisible(false);
    OnChanged();
}

/// Compares names without the icons of enchantments, because the markup of an icon contains the word
/// "sprite".
bool InventorySearch::ItemMatchesSearchQuery(const Item &item) const
{
    // A new entry starts empty, which marks a name that has not been normalized yet.
    auto &name = normalizedNames[item.ItemId];
    if (name.empty())
        name = Utf8::ToSearchText(item.GetLocalizedName(false));
    return name.find(normalizedQuery) != std::string::npos;
}
