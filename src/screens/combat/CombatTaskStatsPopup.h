#pragma once

#include <memory>

#include "base/Random.h"
#include "data/skilling/JobTask.h"
#include "ui/popups/BaseHardPopup.h"

class CombatSessionStatsTracker;

/// Statistics of a fight, per hour: measured since the fight began, or simulated. The popup may stay open
/// after the fight, so it keeps copies of the data.
class CombatTaskStatsPopup : public BaseHardPopup
{
    VIEW_MODEL(CombatTaskStatsPopup)
    WIDGET(titleText)
    WIDGET(playerHitChance)
    WIDGET(dodgeChance)
    WIDGET(playerMaxHit)
    WIDGET(playerDps)
    WIDGET(killsPerHour)
    WIDGET(expPerHour)
    WIDGET(goldPerHour)
    WIDGET(enemyHitChance)
    WIDGET(enemyMaxHit)
    WIDGET(enemyDps)
    WIDGET(reset)
    WIDGET(toggleView)

public:
    CombatTaskStatsPopup();

    /// `npcAttackStyle` is the monster's attack style, `npcAttackStyleWeakness` its weakness in this fight.
    void Setup(const JobTask *task, std::shared_ptr<CombatSessionStatsTracker> tracker,
               AttackStyle npcAttackStyle, AttackStyle npcAttackStyleWeakness);

private:
    void ShowRealtimeStats();
    void ShowSimulatedStats();
    void ShowConstantStats();
    void ShowExperiencePerHour(int amount);
    void ShowButtons();
    void OnResetButtonPressed();
    void OnToggleViewStateButtonPressed();

    JobTask task;
    std::shared_ptr<CombatSessionStatsTracker> tracker;
    AttackStyle npcAttackStyle = {};
    AttackStyle npcAttackStyleWeakness = {};
    Random random;
    bool viewingRealtimeStats = true;
};
