#include "screens/combat/CombatStyleSelection.h"

#include "screens/inventory/InventoryRequests.h"
#include "state/player/PlayerData.h"

namespace
{
/// Returns true if the style is available with the equipped weapon. Bows and staffs have only two styles,
/// because the others would train the same skills.
bool IsOffered(CombatStyle style)
{
    const auto weapon = PlayerFacts::Local().GetAttackStyle();
    return (weapon != AttackStyle::Archery && weapon != AttackStyle::Magic) || style == CombatStyle::Mixed ||
           style == CombatStyle::Accurate;
}
} // namespace

CombatStyleSelection::CombatStyleSelection(ViewModel *parent) : ViewModel(parent)
{
    for (const auto style :
         {CombatStyle::Mixed, CombatStyle::Accurate, CombatStyle::Aggressive, CombatStyle::Defensive}) {
        auto &entry = styles.Add(style);
        WhileActive(entry.button.OnClick, [this, &entry] { SelectEntry(entry); });
    }
    KeepFresh([this] { SetupStyles(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem);
}

void CombatStyleSelection::SelectEntry(const CombatStyleEntry &entry)
{
    auto &player = PlayerData::Instance();
    if (player.GetCombatStyle() == entry.Style || InventoryRequests::MustWaitForEquipment())
        return;
    player.SetCombatStyle(entry.Style);
    SetupStyles();
}

void CombatStyleSelection::SetupStyles()
{
    const auto selected = PlayerData::Instance().GetCombatStyle();
    for (auto &entry : styles) {
        entry.SetActive(IsOffered(entry.Style));
        entry.Refresh(entry.Style == selected);
    }
}
