#include "screens/inventory/UIEquipmentBonuses.h"

#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

namespace
{
void Show(Widget &text, int strength, int accuracy, int defence)
{
    text.SetMarkup(LocalizationManager::GetLocalizedValue("bonuses_text", std::to_string(strength),
                                                          std::to_string(accuracy), std::to_string(defence)));
}
} // namespace

UIEquipmentBonuses::UIEquipmentBonuses(Screen *above) : Screen(above)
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
