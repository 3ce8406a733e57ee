#include "data/skilling/Plundering.h"

#include <algorithm>
#include <set>

#include "data/items/ItemDatabase.h"
#include "data/player/UpgradeDatabase.h"

namespace
{
float GetShare(int level, int cap)
{
    return cap > 0 ? std::clamp(float(level) / float(cap), 0.0f, 1.0f) : 1;
}
} // namespace

float Plundering::CalculatePlunderingTaskSuccessChance(const JobTask &task,
                                                       const std::function<int(Skill)> &levelOf,
                                                       int clanBonus)
{
    const auto base = float(task.BaseSuccessChancePercentage);
    const float gap = (100 - base) / float(task.SkillAdvantages.size());
    float advantages = 0;
    for (const auto &[skill, cap] : task.SkillAdvantages)
        advantages += gap * GetShare(levelOf(skill), cap);
    return std::min(float(clanBonus) + base + advantages, 100.0f);
}

float Plundering::CalculatePlunderingTaskSuccessChance(const JobTask &task, const PlayerFacts &player)
{
    return CalculatePlunderingTaskSuccessChance(
        task, [&](Skill skill) { return player.GetLevel(skill); },
        UpgradeDatabase::GetClanBenefit(UpgradeType::clan_upgrade_group_effort, player));
}

int Plundering::CountLootWithoutSlot(const JobTask &task, const PlayerFacts &player)
{
    std::set<int> kinds;
    for (const auto &row : task.PlunderingLoot)
        if (row.ItemId != EnemyLoot::Nothing && row.ItemId != ItemDatabase::GOLD_ITEM_ID &&
            player.GetItemAmount(row.ItemId) <= 0)
            kinds.insert(row.ItemId);
    return int(kinds.size());
}
