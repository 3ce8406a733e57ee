#include "screens/inventory/EquipmentPanel.h"

#include "engine/LocalizationManager.h"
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
    WhileActive(PlayerEquipment::OnEquipItem, refresh.Handler());
    WhileActive(PlayerEquipment::OnUnequipItem, refresh.Handler());
    WhileActive(PlayerEquipment::OnAmmunitionAmountChanged, refresh.Handler());
    WhileActive(PlayerEquipmentBonuses::OnBonusesUpdated, refresh.Handler()); // all that tells of a reset
    WhileActive(LocalizationManager::OnLanguageSet, refresh.Handler());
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
