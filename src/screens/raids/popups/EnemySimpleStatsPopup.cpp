/*
 * Fills the popup with one enemy's texts, skill levels and bonuses, then shows it. All values come
 * from a single enemy record whose offensive levels have been raised by the given percentage, so
 * no widget should read from the original task.
 */
#include "screens/raids/popups/EnemySimpleStatsPopup.h"

#include "base/EnumKey.h"
#include "data/raids/RaidFighting.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/MonsterTexts.h"

using LocalizationManager::GetLocalizedValue;

void EnemySimpleStatsPopup::Setup(const JobTask &task, int offensiveStatsBoostPercentage)
{
    const auto enemy = RaidFighting::RaiseOffensiveLevels(task, offensiveStatsBoostPercentage);
    name.SetText(GetLocalizedValue(enemy.Name));
    attacks.SetText(
        GetLocalizedValue("attacks_up_to_x_players", std::to_string(enemy.AmountOfTargetsToAttack)));
    // Two lookups are nested: the attack style is translated first, then inserted into the
    // translated sentence.
    weakness.SetText(
        GetLocalizedValue("attack_style_weakness", GetLocalizedValue(EnumKey(enemy.AttackStyleWeakness))));
    MonsterTexts::ShowLevels(enemy, {&rigour, &strength, &defence, &health, &archery, &magic});
    // Pairs each translation key with its value. The order here is the order of the rows, and a
    // further bonus needs only another line.
    const std::pair<const char *, int> values[] = {
        {"melee_accuracy_bonus", enemy.EnemyAccuracyBonus},
        {"melee_strength_bonus", enemy.EnemyStrengthBonus},
        {"melee_defence_bonus", enemy.EnemyDefenceBonus},
        {"archery_accuracy_bonus", enemy.EnemyArcheryAccuracyBonus},
        {"archery_strength_bonus", enemy.EnemyArcheryStrengthBonus},
        {"archery_defence_bonus", enemy.EnemyArcheryDefenceBonus},
        {"magic_accuracy_bonus", enemy.EnemyMagicAccuracyBonus},
        {"magic_strength_bonus", enemy.EnemyMagicStrengthBonus},
        {"magic_defence_bonus", enemy.EnemyMagicDefenceBonus},
    };
    bonuses.Fill(values, [](TextRow &row, const auto &value) {
        row.Setup(GetLocalizedValue(value.first, std::to_string(value.second)));
    });
    // Comes last, so that the popup appears with its content complete.
    Show();
}
