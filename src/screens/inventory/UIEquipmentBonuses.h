#pragma once

#include "ui/Screen.h"

/// What the worn items add to strength, accuracy and defence, for each way of fighting.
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
