#include "screens/inventory/EquipmentPanel.h"

#include "state/player/PlayerData.h"

EquipmentPanel::EquipmentPanel(Screen *parent) : Screen(parent)
{
    // Only the bonuses tell of a reset.
    KeepFresh([this] { Refresh(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerEquipment::OnAmmunitionAmountChanged, PlayerEquipmentBonuses::OnBonusesUpdated);
}

void EquipmentPanel::Refresh()
{
    for (auto &slot : figure.places)
        slot.Refresh();
}
