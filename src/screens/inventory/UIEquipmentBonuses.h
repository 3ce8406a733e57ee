#pragma once

#include "ui/ViewModel.h"

/// The strength, accuracy and defence bonuses of the player's equipment, for melee, archery and magic.
class UIEquipmentBonuses : public ViewModel
{
    VIEW_MODEL(UIEquipmentBonuses)
    WIDGET(melee)
    WIDGET(archery)
    WIDGET(magic)

public:
    explicit UIEquipmentBonuses(ViewModel *parent);

private:
    void Refresh();
};
