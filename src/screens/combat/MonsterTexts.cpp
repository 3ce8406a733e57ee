#include "screens/combat/MonsterTexts.h"

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/inventory/LootInfoPopup.h"
#include "ui/Widget.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

std::string MonsterTexts::DescribeWeakness(AttackStyle style)
{
    return GetLocalizedValue("weakness", GetLocalizedValue(EnumKey(style)));
}

std::string MonsterTexts::DescribeAttackSpeed(const JobTask &monster)
{
    return GetLocalizedValue("attack_speed", NumberFormat::Plain(float(monster.EnemyAttackInterval) / 1000));
}

void MonsterTexts::ShowLevels(const JobTask &monster, const std::array<Widget *, 6> &widgets)
{
    const std::pair<const char *, int> levels[] = {
        {"rigour", monster.EnemyRigourLevel},   {"strength", monster.EnemyStrengthLevel},
        {"defence", monster.EnemyDefenceLevel}, {"health", monster.EnemyHealth},
        {"archery", monster.EnemyArcheryLevel}, {"magic", monster.EnemyMagicLevel}};
    for (size_t i = 0; i < widgets.size(); ++i) {
        widgets[i]->SetIcon(levels[i].first);
        widgets[i]->SetText(std::to_string(levels[i].second));
    }
}

bool MonsterTexts::ShowErrorIfNotAssigned(const JobTask &monster)
{
    if (ExterminatingDatabase::MayFight(monster))
        return false;
    if (const auto *assignment = ExterminatingDatabase::GetAssignmentByMonsterName(monster.Name))
        Popups::ShowError("monster_not_active_assignment", {assignment->LevelRequirement});
    return true;
}

void MonsterTexts::ShowLoot(const JobTask &monster)
{
    LootInfoPopup::Open(monster.Name, monster.Loot);
}
