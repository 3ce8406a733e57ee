#pragma once

#include "screens/items/BaseInfoLogic.h"

/// One thing that may be found: what it is, how much of it, and how likely that is. A press tells more of it.
class LootInfoItem : public Screen
{
    SCREEN(LootInfoItem)
    WIDGET(item) ///< its picture and name
    WIDGET(amount)
    WIDGET(chance)

public:
    explicit LootInfoItem(Screen *above) : Screen(above) {}

    /// The chance is in percent. `hideItem` keeps a rare find secret.
    void Setup(const ::Item &item, std::string_view amount, float chance, bool hideItem);

private:
    ItemInfoLogic itemHoverInfo{item};
};
