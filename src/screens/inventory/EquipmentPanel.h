#pragma once

#include "screens/inventory/EquipmentFigure.h"
#include "screens/inventory/UIEquipmentBonuses.h"
#include "screens/loadouts/QuickLoadouts.h"

/// What the player wears, the bonuses that it gives, and the way to change into something else.
class EquipmentPanel : public Screen
{
    SCREEN(EquipmentPanel)
    CHILD(QuickLoadouts, loadouts)
    CHILD(EquipmentFigure, figure, true)
    CHILD(UIEquipmentBonuses, bonuses)

public:
    explicit EquipmentPanel(Screen *parent);

    /// Throws for `None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot) { return figure.UISlot(slot); }

private:
    void Refresh();
};
