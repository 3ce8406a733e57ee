#pragma once

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

/// One place for each equipment slot, laid out like somebody with outstretched arms.
class EquipmentFigure : public Screen
{
    SCREEN(EquipmentFigure)
    ROWS(UIEquipmentSlot, places) ///< from head to foot

public:
    EquipmentFigure(Screen *above, bool itemsCanBeModified);

    /// Throws for `None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot);
};
