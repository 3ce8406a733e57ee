#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextRow.h"

/// Shows the combat levels and bonuses of a raid enemy.
class EnemySimpleStatsPopup : public BaseHardPopup
{
    VIEW_MODEL(EnemySimpleStatsPopup)
    WIDGET(name)
    WIDGET(attacks)
    WIDGET(weakness)
    /// The enemy's skill levels, one widget for each skill.
    WIDGET(rigour)
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    ROWS(TextRow, bonuses)

public:
    /// `offensiveStatsBoostPercentage` is how much stronger the enemy is than in the raid's first battle.
    void Setup(const JobTask &task, int offensiveStatsBoostPercentage);
};
