#include "screens/inventory/EquipmentPanel.h"

#include "state/player/PlayerData.h"

EquipmentPanel::EquipmentPanel(ViewModel *parent) : ViewModel(parent)
{
    // Also subscribes to `OnBonusesUpdated`, because signing in replaces the equipment without emitting the
    // other events.
    KeepFresh([this] { Refresh(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerEquipment::OnAmmunitionAmountChanged, PlayerEquipmentBonuses::OnBonusesUpdated);
}

void EquipmentPanel::Refresh()
{
    for (auto &slot : figure.slotTiles)
        slot.Refresh();
}
