#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"

/// A slot with an item that the player can select for an enchantment, or an empty slot.
class EnchantableItemEntry : public ViewModel
{
    VIEW_MODEL(EnchantableItemEntry)
    WIDGET(button)
    WIDGET(name)
    WIDGET(background) ///< the colour shows whether the slot has an item
    WIDGET(enchanted)  ///< an icon for enchanted items, because the item's picture does not change

public:
    explicit EnchantableItemEntry(ViewModel *parent);

    /// Shows the item, or an empty slot if `item` is `nullptr`. If `showEnchantmentsFromItem` is set, the
    /// tooltip shows the enchantments of that item instead.
    void Setup(const ::Item *item, std::function<void(const ::Item &)> onClick,
               const ::Item *showEnchantmentsFromItem = nullptr);
    void Nullify() { Setup(nullptr, {}); }

    const ::Item *Item() const { return item; }

    /// Called when the pointer or the keyboard focus begins or ends resting on the slot. Shows or hides the
    /// item's details.
    Q_INVOKABLE void inspect(bool inspecting);

protected:
    void OnHidden() override { info.Close(); }

private:
    void OnClick();

    const ::Item *item = nullptr;
    const ::Item *showEnchantmentsFromItem = nullptr;
    std::function<void(const ::Item &)> onClick;
    PopoverHandle info;
};
