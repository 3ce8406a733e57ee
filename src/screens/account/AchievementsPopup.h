#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

enum class AchievementType;

/// An achievement, and the date when the player has unlocked it.
class AchievementEntry : public Screen
{
    SCREEN(AchievementEntry)
    WIDGET(achievement)
    WIDGET(howEarned)
    WIDGET(date) ///< the date, or that the achievement is locked

public:
    using Screen::Screen;

    void Setup(AchievementType type);
};

/// Lists all achievements, and shows which ones were unlocked on this device.
class AchievementsPopup : public BaseHardPopup
{
    SCREEN(AchievementsPopup)
    WIDGET(count)
    ROWS(AchievementEntry, achievements)

public:
    AchievementsPopup();

private:
    void Refresh();
};
