#pragma once

#include "base/Random.h"
#include "ui/popups/BaseHardPopup.h"

struct TaskStatistics;

/// Shows what the running task yields per hour, when its materials run out, and when the player reaches the
/// next level.
class SkillingTaskStatsPopup : public BaseHardPopup
{
    VIEW_MODEL(SkillingTaskStatsPopup)
    WIDGET(titleText)
    WIDGET(taskImage)
    WIDGET(experience)
    WIDGET(items)
    WIDGET(gold)
    WIDGET(materials)
    WIDGET(runsOut)
    WIDGET(levelsUp)

public:
    /// Does nothing if no task is running.
    static void Open();

private:
    void Setup();
    void ShowTask();
    void ShowStatistics(const TaskStatistics &statistics);

    Random random;
};
