#include "screens/combat/CombatTaskStatsPopup.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/combat/CombatSimulator.h"
#include "data/combat/NPCCombatCalc.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskEstimates.h"
#include "engine/LocalizationManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Grouped;

namespace
{
void ShowHitChance(Widget &line, float percent)
{
    line.SetText(GetLocalizedValue("hit_chance", Grouped(double(percent), 1)));
}

void ShowMaxHit(Widget &line, int damage)
{
    line.SetText(GetLocalizedValue("max_hit", std::to_string(damage)));
}

std::string DescribeDps(float damage)
{
    return Grouped(double(damage), 4);
}

std::string DescribeExperience(const std::string &amount)
{
    const auto skill = GetLocalizedValue(PlayerData::Instance().GetSkillForActiveCombatStyle());
    return GetLocalizedValue("combat_exp_per_hour", skill, amount);
}

/// Describes the simulated experience, which is that of one skill. The measured experience is the total of
/// all skills that the player trains.
std::string DescribeSimulatedExperience(const std::string &amount)
{
    return PlayerData::Instance().GetSkillForActiveCombatStyle() == "mixed"
               ? GetLocalizedValue("combat_exp_per_hour_each_skill", amount)
               : DescribeExperience(amount);
}
} // namespace

CombatTaskStatsPopup::CombatTaskStatsPopup()
{
    WhileActive(reset.OnClick, [this] { OnResetButtonPressed(); });
    WhileActive(toggleView.OnClick, [this] { OnToggleViewStateButtonPressed(); });
    Every(0.25, [this] {
        if (viewingRealtimeStats)
            ShowRealtimeStats();
    });
}

void CombatTaskStatsPopup::Setup(const JobTask *task, std::shared_ptr<CombatSessionStatsTracker> tracker,
                                 AttackStyle npcAttackStyle, AttackStyle npcAttackStyleWeakness)
{
    if (!task)
        return Log::Error("Task is null!");
    this->task = *task;
    this->tracker = std::move(tracker);
    this->npcAttackStyle = npcAttackStyle;
    this->npcAttackStyleWeakness = npcAttackStyleWeakness;
    titleText.SetText(GetLocalizedValue("fighting_enemy", GetLocalizedValue(task->Name)));
    ShowButtons();
    if (!viewingRealtimeStats)
        ShowSimulatedStats();
    ShowConstantStats();
    Show();
}

void CombatTaskStatsPopup::ShowRealtimeStats()
{
    if (!tracker)
        return;
    const auto ifMeasured = [](int count, const std::string &value) {
        return count > 0 ? value : GetLocalizedValue("awaiting_data");
    };
    const int kills = tracker->EnemiesKilled;
    playerDps.SetText(
        GetLocalizedValue("damage_per_second", DescribeDps(tracker->CalculatePlayerDamagePerSecond())));
    killsPerHour.SetText(
        GetLocalizedValue("estimated_kills_per_hour",
                          ifMeasured(kills, Grouped(tracker->CalculatePlayerEstimatedKillsPerHour()))));
    goldPerHour.SetText(
        GetLocalizedValue("estimated_gold_per_hour_combat",
                          ifMeasured(kills, Grouped(tracker->CalculatePlayerEstimatedGoldPerHour()))));
    expPerHour.SetText(DescribeExperience(Grouped(tracker->PlayerEstimatedExperiencePerHour())));
    enemyDps.SetText(GetLocalizedValue(
        "damage_per_second",
        ifMeasured(tracker->PlayerDamageTaken, DescribeDps(tracker->CalculateEnemyDamagePerSecond()))));
}

void CombatTaskStatsPopup::ShowSimulatedStats()
{
    const auto &clanBoss = ClanBossFightManager::Instance();
    const auto result = CombatSimulator::RunCombatSimulation(
        task, npcAttackStyle, npcAttackStyleWeakness, random, FightManager::Instance().ExperienceMultiplier(),
        clanBoss.IsActive() ? std::optional(clanBoss.SharedPlayerAttackSpeedMs) : std::nullopt);
    const int gold =
        TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(task.Loot, random, result.KillsPerHour, 100);
    ShowHitChance(playerHitChance, result.PlayerHitChance);
    ShowMaxHit(playerMaxHit, result.PlayerMaxHit);
    playerDps.SetText(GetLocalizedValue("damage_per_second", DescribeDps(result.PlayerDps)));
    killsPerHour.SetText(GetLocalizedValue("estimated_kills_per_hour", std::to_string(result.KillsPerHour)));
    goldPerHour.SetText(GetLocalizedValue("estimated_gold_per_hour_combat", Grouped(gold)));
    ShowExperiencePerHour(result.ExpPerHour);
    ShowHitChance(enemyHitChance, result.EnemyHitChance);
    ShowMaxHit(enemyMaxHit, result.EnemyMaxHit);
    enemyDps.SetText(GetLocalizedValue("damage_per_second", DescribeDps(result.EnemyDps)));
}

/// Shows the hit chances and maximum hits, which do not change during a fight. They are simulated, because
/// values measured in a short fight are inaccurate.
void CombatTaskStatsPopup::ShowConstantStats()
{
    const auto chances = CombatSimulator::RunCombatSimulationForHitChances(task, npcAttackStyle,
                                                                           npcAttackStyleWeakness, random);
    const int dodges = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_combat_dodge);
    ShowHitChance(playerHitChance, chances.PlayerHitChance);
    ShowHitChance(enemyHitChance, chances.EnemyHitChance);
    ShowMaxHit(playerMaxHit, PlayerCombatCalc::GetPlayerMaxHit(random, task, npcAttackStyleWeakness));
    ShowMaxHit(enemyMaxHit, NPCCombatCalc::GetNpcMaxHit(task, task.UsedAttackStyle));
    dodgeChance.SetText(GetLocalizedValue("ninja_dodge_chance", std::to_string(dodges)));
}

/// Shows the experience per hour. During an active experience boost, also shows the value without the boost.
void CombatTaskStatsPopup::ShowExperiencePerHour(int amount)
{
    if (!PlayerData::Instance().HasActiveAdBoost())
        return expPerHour.SetText(DescribeSimulatedExperience(Grouped(amount)));
    const auto boost = float(SettingsDatabase::SharedSettings().DailyAdsExperienceBoostPct);
    const int boosted = NumericExtensions::MultiplyByPercentage(amount, boost);
    expPerHour.SetText(DescribeSimulatedExperience(std::to_string(boosted)) + ' ' +
                       GetLocalizedValue("experience_per_hour_ads_info", Grouped(amount)));
}

void CombatTaskStatsPopup::ShowButtons()
{
    toggleView.SetText(
        GetLocalizedValue(viewingRealtimeStats ? "simulate_expected_stats" : "view_realtime_stats"));
    reset.SetInteractable(viewingRealtimeStats);
}

void CombatTaskStatsPopup::OnResetButtonPressed()
{
    if (tracker)
        tracker->Reset();
}

void CombatTaskStatsPopup::OnToggleViewStateButtonPressed()
{
    viewingRealtimeStats = !viewingRealtimeStats;
    viewingRealtimeStats ? ShowRealtimeStats() : ShowSimulatedStats();
    ShowButtons();
}
