#pragma once

#include <functional>

#include "ui/Screen.h"

struct Item;

/// One of the items that fit what the player types.
class ItemSuggestionEntry : public Screen
{
    SCREEN(ItemSuggestionEntry)
    WIDGET(name) ///< with its picture, and the press

public:
    ItemSuggestionEntry(Screen *parent, std::function<void(const Item &)> onChosen);

    void Setup(const Item &item, bool showsOwnedAmount);

private:
    const Item *item = nullptr;
};
