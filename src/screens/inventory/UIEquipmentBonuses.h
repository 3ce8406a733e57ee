#pragma once

#include "ui/Screen.h"

/// The strength, accuracy and defence bonuses of the player's equipment, for melee, archery and magic.
class UIEquipmentBonuses : public Screen
{
    SCREEN(UIEquipmentBonuses)
    WIDGET(melee)
    WIDGET(archery)
    WIDGET(magic)

public:
    explicit UIEquipmentBonuses(Screen *parent);

private:
    void Refresh();
};
