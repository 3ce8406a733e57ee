#pragma once

#include "screens/menu/HeaderButton.h"

/// A header button that opens the list of active potions. Visible while there are any.
class PotionButton : public HeaderButton
{
public:
    explicit PotionButton(ViewModel *parent);
};
