#pragma once

#include "screens/menu/HeaderButton.h"

/// Stands in the header while a potion is at work, and opens the list of them.
class PotionButton : public HeaderButton
{
public:
    explicit PotionButton(Screen *parent);
};
