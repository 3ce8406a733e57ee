#pragma once

#include <functional>

#include "ui/ViewModel.h"

struct Item;

/// One suggestion in an `ItemSuggestionPanel`. Clicking it selects the item.
class ItemSuggestionEntry : public ViewModel
{
    VIEW_MODEL(ItemSuggestionEntry)
    WIDGET(name) ///< Name and picture of the item, as a button.

public:
    ItemSuggestionEntry(ViewModel *parent, std::function<void(const Item &)> onChosen);

    void Setup(const Item &item, bool showsOwnedAmount);

private:
    const Item *item = nullptr;
};
