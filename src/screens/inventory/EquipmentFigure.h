#pragma once

#include <array>

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

/// One place for each equipment slot, laid out like somebody with outstretched arms.
class EquipmentFigure : public Screen
{
    SCREEN(EquipmentFigure)
    ROWS(UIEquipmentSlot, places) ///< from head to foot

public:
    /// All slots, from head to foot.
    static const std::array<EquipmentSlot, 16> Order;

    EquipmentFigure(Screen *parent, bool itemsCanBeModified);

    /// Throws for `None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot);
};
