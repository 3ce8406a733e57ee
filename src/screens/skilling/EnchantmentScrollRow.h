#pragma once

#include <functional>

#include "data/items/Item.h"
#include "ui/ViewModel.h"

/// A type of enchantment scroll in the player's inventory, with the skill that it boosts.
class EnchantmentScrollRow : public ViewModel
{
    VIEW_MODEL(EnchantmentScrollRow)
    WIDGET(scroll) ///< Picture of the scroll and name of the skill.
    WIDGET(ownedAmount)

public:
    explicit EnchantmentScrollRow(ViewModel *parent);

    void Setup(const Item &scroll, std::int64_t amount, std::function<void(const Item &)> onPress);

private:
    const Item *item = nullptr;
    std::function<void(const Item &)> onPress;
};
