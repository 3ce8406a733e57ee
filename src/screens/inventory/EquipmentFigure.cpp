#include "screens/inventory/EquipmentFigure.h"

namespace
{
using enum EquipmentSlot;
// clang-format off
constexpr std::array Figure = {
               Earrings,   Head, Amulet,
    RightHand, Gloves,     Body, Bracelet,  LeftHand,
               Cape,       Belt, Jewellery,
               Ammunition, Legs, Pet,
                    BootsLeft, Boots};
// clang-format on
} // namespace

EquipmentFigure::EquipmentFigure(Screen *above, bool itemsCanBeModified) : Screen(above)
{
    for (const auto slot : Figure)
        places.Add(slot, itemsCanBeModified);
}

UIEquipmentSlot &EquipmentFigure::UISlot(EquipmentSlot slot)
{
    return places[size_t(std::ranges::find(Figure, slot) - Figure.begin())];
}
