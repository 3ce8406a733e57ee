#include "screens/inventory/EquipmentFigure.h"

using enum EquipmentSlot;

// clang-format off
const std::array<EquipmentSlot, 16> EquipmentFigure::Order = {
               Earrings,   Head, Amulet,
    RightHand, Gloves,     Body, Bracelet,  LeftHand,
               Cape,       Belt, Jewellery,
               Ammunition, Legs, Pet,
                    BootsLeft, Boots};
// clang-format on

EquipmentFigure::EquipmentFigure(ViewModel *parent, bool itemsCanBeModified) : ViewModel(parent)
{
    for (const auto slot : Order)
        slotTiles.Add(slot, itemsCanBeModified);
}

UIEquipmentSlot &EquipmentFigure::UISlot(EquipmentSlot slot)
{
    return slotTiles[size_t(std::ranges::find(Order, slot) - Order.begin())];
}
