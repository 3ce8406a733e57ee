#pragma once

#include <memory>

#include "base/Random.h"
#include "data/skilling/JobTask.h"
#include "ui/popups/BaseHardPopup.h"

class CombatSessionStatsTracker;

/// What a fight brings in an hour: as measured since it began, or as simulated. It may stay open longer than
/// the fight, and keeps what it needs of it.
class CombatTaskStatsPopup : public BaseHardPopup
{
    SCREEN(CombatTaskStatsPopup)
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

    /// The styles are the monster's own, and the one to which it is weak in this fight.
    void Setup(const JobTask *task, std::shared_ptr<CombatSessionStatsTracker> tracker,
               AttackStyle npcAttackStyle, AttackStyle npcAttackStyleWeakness);

private:
    void ShowRealtimeStats();
    void ShowSimulatedStats();
    void ShowConstantStats();
    void ShowExperiencePerHour(int amount);
    void ShowToggle();
    void OnResetButtonPressed();
    void OnToggleViewStateButtonPressed();

    JobTask task;
    std::shared_ptr<CombatSessionStatsTracker> tracker;
    AttackStyle npcAttackStyle = {};
    AttackStyle npcAttackStyleWeakness = {};
    Random random;
    bool viewingRealtimeStats = true;
};
