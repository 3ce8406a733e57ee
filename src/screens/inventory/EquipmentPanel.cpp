#include "screens/inventory/EquipmentPanel.h"

#include "state/player/PlayerData.h"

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

EquipmentPanel::EquipmentPanel(Screen *above) : Screen(above)
{
    for (const auto slot : Figure)
        places.Add(slot);
    // Only the bonuses tell of a reset.
    KeepFresh([this] { Refresh(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerEquipment::OnAmmunitionAmountChanged, PlayerEquipmentBonuses::OnBonusesUpdated);
}

UIEquipmentSlot &EquipmentPanel::UISlot(EquipmentSlot slot)
{
    return places[size_t(std::ranges::find(Figure, slot) - Figure.begin())];
}

void EquipmentPanel::Refresh()
{
    for (auto &slot : places)
        slot.Refresh();
}
