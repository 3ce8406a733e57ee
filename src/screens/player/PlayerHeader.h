#pragma once

#include "screens/inventory/GoldDisplay.h"

/// The part of the header with the player's name, total level, health and gold.
class PlayerHeader : public ViewModel
{
    VIEW_MODEL(PlayerHeader)
    WIDGET(name)
    WIDGET(totalLevel)
    WIDGET(health)
    CHILD(GoldDisplay, gold, GoldDisplay::Digits::Shortened)

public:
    explicit PlayerHeader(ViewModel *parent);

private:
    void Refresh();
};
