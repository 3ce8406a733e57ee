#pragma once

#include <array>

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

/// The equipment slots, arranged like a person with outstretched arms.
class EquipmentFigure : public ViewModel
{
    VIEW_MODEL(EquipmentFigure)
    ROWS(UIEquipmentSlot, slotTiles)

public:
    /// All equipment slots, from head to foot, in the order in which they are shown.
    static const std::array<EquipmentSlot, 16> Order;

    EquipmentFigure(ViewModel *parent, bool itemsCanBeModified);

    /// Throws `std::out_of_range` for `EquipmentSlot::None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot);
};
