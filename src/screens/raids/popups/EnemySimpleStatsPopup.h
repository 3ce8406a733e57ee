#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextRow.h"

/// How strong an enemy is that the player meets in a raid.
class EnemySimpleStatsPopup : public BaseHardPopup
{
    SCREEN(EnemySimpleStatsPopup)
    WIDGET(name)
    WIDGET(attacks)
    WIDGET(weakness)
    WIDGET(rigour) ///< its levels, as on the next five
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    ROWS(TextRow, bonuses)

public:
    /// By so many percent it is stronger than at first.
    void Setup(const JobTask &task, int offensiveStatsBoostPercentage);
};
