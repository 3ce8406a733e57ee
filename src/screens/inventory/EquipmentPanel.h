#pragma once

#include "screens/inventory/UIEquipmentBonuses.h"
#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

/// What the player wears, laid out like a figure, and the bonuses that it gives.
class EquipmentPanel : public Screen
{
    SCREEN(EquipmentPanel)
    ROWS(UIEquipmentSlot, places) ///< from head to foot
    CHILD(UIEquipmentBonuses, bonuses)

public:
    explicit EquipmentPanel(Screen *above);

    /// Throws for `None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot);

private:
    void Refresh();
};
