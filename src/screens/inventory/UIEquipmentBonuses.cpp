#include "screens/inventory/UIEquipmentBonuses.h"

#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
void Show(Widget &text, int strength, int accuracy, int defence)
{
    text.SetMarkup(Markup::Localized("bonuses_text", {strength, accuracy, defence}));
}
} // namespace

UIEquipmentBonuses::UIEquipmentBonuses(Screen *parent) : Screen(parent)
{
    KeepFresh([this] { Refresh(); }, PlayerEquipmentBonuses::OnBonusesUpdated);
}

void UIEquipmentBonuses::Refresh()
{
    const auto &worn = PlayerData::Instance().EquipmentBonuses;
    Show(melee, worn.TotalStrengthBonus(), worn.TotalAccuracyBonus(), worn.TotalDefenceBonus());
    Show(archery, worn.TotalArcheryStrengthBonus(), worn.TotalArcheryAccuracyBonus(),
         worn.TotalArcheryDefenceBonus());
    Show(magic, worn.TotalMagicStrengthBonus(), worn.TotalMagicAccuracyBonus(),
         worn.TotalMagicDefenceBonus());
}
