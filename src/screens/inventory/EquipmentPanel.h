#pragma once

#include "screens/inventory/EquipmentFigure.h"
#include "screens/inventory/UIEquipmentBonuses.h"
#include "screens/loadouts/QuickLoadouts.h"

/// The player's equipment: saved loadouts, the equipped items and the bonuses that they give.
class EquipmentPanel : public ViewModel
{
    VIEW_MODEL(EquipmentPanel)
    CHILD(QuickLoadouts, loadouts)
    CHILD(EquipmentFigure, figure, true)
    CHILD(UIEquipmentBonuses, bonuses)

public:
    explicit EquipmentPanel(ViewModel *parent);

    UIEquipmentSlot &UISlot(EquipmentSlot slot) { return figure.UISlot(slot); }

private:
    void Refresh();
};
