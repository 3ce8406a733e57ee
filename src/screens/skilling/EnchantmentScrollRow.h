#pragma once

#include <functional>

#include "data/items/Item.h"
#include "ui/Screen.h"

/// A kind of enchantment scroll that the player holds: the skill that it adds, and how many there are.
class EnchantmentScrollRow : public Screen
{
    SCREEN(EnchantmentScrollRow)
    WIDGET(scroll) ///< its picture and its skill
    WIDGET(ownedAmount)

public:
    explicit EnchantmentScrollRow(Screen *parent);

    void Setup(const Item &scroll, std::int64_t amount, std::function<void(const Item &)> onPress);

private:
    const Item *item = nullptr;
    std::function<void(const Item &)> onPress;
};
