#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

enum class AchievementType;

/// One achievement, and since when it is there.
class AchievementEntry : public Screen
{
    SCREEN(AchievementEntry)
    WIDGET(achievement)
    WIDGET(howEarned)
    WIDGET(date) ///< or that it is locked

public:
    using Screen::Screen;

    void Setup(AchievementType type);
};

/// Everything that can be achieved, and what has been on this device.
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
