#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"

/// An item that can be chosen for an enchantment, or a place that waits for one.
class EnchantableItemEntry : public Screen
{
    SCREEN(EnchantableItemEntry)
    WIDGET(button)     ///< the item's picture
    WIDGET(name)       ///< of the item
    WIDGET(background) ///< its colour says whether there is an item
    WIDGET(enchanted)  ///< a sign, since it looks like the plain one

public:
    explicit EnchantableItemEntry(Screen *parent);

    /// Null leaves the place empty. The item may be shown with the enchantments of another one.
    void Setup(const ::Item *item, std::function<void(const ::Item &)> onClick,
               const ::Item *showEnchantmentsFromItem = nullptr);
    void Nullify() { Setup(nullptr, {}); }

    const ::Item *Item() const { return item; }

    /// The pointer or the keyboard's focus rests here, or no longer does.
    Q_INVOKABLE void look(bool closely);

protected:
    void OnHidden() override { info.End(); }

private:
    void OnClick();

    const ::Item *item = nullptr;
    const ::Item *showEnchantmentsFromItem = nullptr;
    std::function<void(const ::Item &)> onClick;
    PopoverHandle info;
};
