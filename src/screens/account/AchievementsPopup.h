#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

enum class AchievementType;

/// An achievement, and the date when the player has unlocked it.
class AchievementEntry : public ViewModel
{
    VIEW_MODEL(AchievementEntry)
    WIDGET(achievement)
    WIDGET(howEarned)
    WIDGET(date) ///< shows when the player unlocked the achievement, or that it is still locked

public:
    using ViewModel::ViewModel;

    void Setup(AchievementType type);
};

/// Lists all achievements, and shows which ones were unlocked on this device.
class AchievementsPopup : public BaseHardPopup
{
    VIEW_MODEL(AchievementsPopup)
    WIDGET(count)
    ROWS(AchievementEntry, achievements)

public:
    AchievementsPopup();

private:
    void Refresh();
};
