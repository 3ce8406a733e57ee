/*
 * Calculates points, rewards and enemy health for clan events, mostly from the shared settings.
 * For skilling events, level and boost give a player's power, and the collected points are
 * compared with a maximum that follows from the attack interval and the duration. For combat
 * events, it decides whether experience is multiplied and how much health the enemy has.
 */
#include "data/clanevents/ClanEventRules.h"

#include <algorithm>

#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskDatabase.h"

float ClanEventRules::CalculatePowerFromSkill(int level)
{
    return std::max(1.0F, float(level) * 0.5F);
}

/// Uses single precision like the server: a boost of 40 % at level 60 gives 62. Double precision would
/// give 63.
int ClanEventRules::CalculateTotalPower(int level, float boost)
{
    // In the example, the factor is 40 / 100 * 2.75 + 1 = 2.1 and the basic power is 30. The exact
    // product is 63, but the `float` result lies just below it, and the cast cuts it to 62.
    return int((boost / 100 * 2.75F + 1) * CalculatePowerFromSkill(level));
}

int ClanEventRules::CalculateTotalPower(Skill skill, const PlayerFacts &player)
{
    return CalculateTotalPower(player.GetLevel(skill), BoostManager::GetSkillingSpeedBoost(skill, player));
}

float ClanEventRules::GetMaxPointsForEvent()
{
    const auto &settings = SettingsDatabase::SharedSettings();
    const int interval = settings.MinigameSkillAttackInterval;
    // Prevents a division by zero. `CalculateRewardPercentage` turns a maximum of 0 into a reward
    // of 0 %.
    if (interval <= 0)
        return 0;
    // Intervals from one second up are cut to whole seconds: 2500 ms counts as 2 s and gives 30
    // attacks. Shorter ones are divided in milliseconds, because they would be cut to 0: 600 ms
    // gives 100 attacks.
    const int attacksPerMinute = interval < 1000 ? 60'000 / interval : 60 / (interval / 1000);
    return float(attacksPerMinute * 100 * settings.MinigameDurationMinutes);
}

float ClanEventRules::CalculateRewardPercentage(float points)
{
    const float maximum = GetMaxPointsForEvent();
    return maximum > 0 ? std::min(100.0F, points / maximum * 100) : 0;
}

bool ClanEventRules::IsCombatEvent(ClanEventType type)
{
    return type == ClanEventType::CombatBigExpDaily || type == ClanEventType::CombatBigLootDaily;
}

float ClanEventRules::GetExperienceMultiplier(ClanEventType type, float experienceReceived)
{
    // The limit is inclusive, so the multiplier still applies at exactly 200,000.
    // `CombatBigLootDaily` is a combat event too, but its experience is not multiplied.
    return type == ClanEventType::CombatBigExpDaily && experienceReceived <= MaxMultipliedExperience
               ? float(SettingsDatabase::SharedSettings().CombatExperienceEventExpMultiplier)
               : 1;
}

const JobTask *ClanEventRules::FindEnemy()
{
    // The enemy is identified by its name in the task data, so renaming it there requires a change
    // here.
    return TaskDatabase::FindTaskIf(TaskType::Combat,
                                    [](const JobTask &task) { return task.Name == "big_old_turkey"; });
}

int ClanEventRules::CalculateEnemyHealth(int healthForOnePlayer, int participants)
{
    const int percent =
        SettingsDatabase::SharedSettings().HealthBoostPercentagePerParticipantInClanCombatExperienceEvent;
    // For 1000 health, 3 participants and 25 percent, the base is 3000 and each participant after
    // the first adds 750, which gives 4500. A single participant gets no increase.
    const int base = healthForOnePlayer * participants;
    return int(base + percent / 100.0 * base * std::max(0, participants - 1));
}

const Item *ClanEventRules::FindReward(int itemId)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    if (!item)
        Log::Error("The clan has won item " + std::to_string(itemId) + ", which does not exist");
    return item;
}
