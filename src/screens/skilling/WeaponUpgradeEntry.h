/*
 * Represents one selectable weapon in a list, with a `selected` property whose changes are
 * signalled to the interface.
 */
#pragma once

#include <functional>

#include "data/items/Item.h"
#include "ui/ViewModel.h"

class WeaponUpgradeEntry : public ViewModel
{
    VIEW_MODEL(WeaponUpgradeEntry)
    WIDGET(itemImage)
    WIDGET(itemName)
    Q_PROPERTY(bool selected MEMBER selected NOTIFY selectedChanged)

public:
    explicit WeaponUpgradeEntry(ViewModel *parent);

    void Setup(const Item &item, std::function<void(const Item &)> onSelect);
    void SetSelected(bool selected);
    /* Requires an earlier `Setup`, because `item` is null until then. The entry does not own the
       item. */
    const Item &GetItem() const { return *item; }

Q_SIGNALS:
    void selectedChanged();

private:
    const Item *item = nullptr;
    std::function<void(const Item &)> onSelect;
    bool selected = false;
};
