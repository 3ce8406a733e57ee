#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextRow.h"

/// Shows the combat levels and bonuses of a raid enemy.
class EnemySimpleStatsPopup : public BaseHardPopup
{
    SCREEN(EnemySimpleStatsPopup)
    WIDGET(name)
    WIDGET(attacks)
    WIDGET(weakness)
    WIDGET(rigour) ///< This and the next five are the enemy's skill levels.
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    ROWS(TextRow, bonuses)

public:
    /// The boost is the percentage by which this enemy is stronger than in the raid's first battle.
    void Setup(const JobTask &task, int offensiveStatsBoostPercentage);
};
