#pragma once

#include "data/items/Item.h"
#include "ui/ViewModel.h"

struct JobTask;

/// The details of an item or a monster.
class ItemOrMonsterDetails : public ViewModel
{
    VIEW_MODEL(ItemOrMonsterDetails)
    WIDGET(nameText)
    WIDGET(description)
    WIDGET(value) ///< the item's value in gold
    WIDGET(image)
    WIDGET(bonuses) ///< the item's bonuses, one per line

public:
    explicit ItemOrMonsterDetails(ViewModel *parent) : ViewModel(parent) {}

    /// `includeEnchantments` adds the icons of the player's enchantments to the name.
    void ShowItem(const ::Item &item, bool includeEnchantments);
    void ShowEnemy(const JobTask &enemy);

    /// Returns `nullptr` while a monster is shown.
    const ::Item *Item() const { return item; }

private:
    void ShowLines(const std::vector<std::string> &lines);

    const ::Item *item = nullptr;
};
