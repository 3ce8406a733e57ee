#pragma once

#include "data/items/Item.h"
#include "ui/Screen.h"

struct JobTask;

/// All that there is to know of an item, or of a monster.
class ItemDetails : public Screen
{
    SCREEN(ItemDetails)
    WIDGET(nameText)
    WIDGET(description)
    WIDGET(value) ///< in gold
    WIDGET(image)
    WIDGET(bonuses) ///< a line for each

public:
    explicit ItemDetails(Screen *parent) : Screen(parent) {}

    /// `own`: with the player's enchantments on it.
    void ShowItem(const ::Item &item, bool own);
    void ShowEnemy(const JobTask &enemy);

    /// Null for a monster.
    const ::Item *Item() const { return item; }

private:
    void ShowLines(const std::vector<std::string> &lines);

    const ::Item *item = nullptr;
};
