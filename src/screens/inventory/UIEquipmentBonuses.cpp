/*
 * Writes the player's total equipment bonuses into one text per combat style, and does so again
 * when the bonuses change.
 */
#include "screens/inventory/UIEquipmentBonuses.h"

#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
// All three styles share one localized text, so the values must be passed in the same order:
// strength, accuracy, defence.
void Show(Widget &text, int strength, int accuracy, int defence)
{
    text.SetMarkup(Markup::Localized("bonuses_text", {strength, accuracy, defence}));
}
} // namespace

UIEquipmentBonuses::UIEquipmentBonuses(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, PlayerEquipmentBonuses::OnBonusesUpdated);
}

void UIEquipmentBonuses::Refresh()
{
    const auto &bonuses = PlayerData::Instance().EquipmentBonuses;
    Show(melee, bonuses.TotalStrengthBonus(), bonuses.TotalAccuracyBonus(), bonuses.TotalDefenceBonus());
    Show(archery, bonuses.TotalArcheryStrengthBonus(), bonuses.TotalArcheryAccuracyBonus(),
         bonuses.TotalArcheryDefenceBonus());
    Show(magic, bonuses.TotalMagicStrengthBonus(), bonuses.TotalMagicAccuracyBonus(),
         bonuses.TotalMagicDefenceBonus());
}
