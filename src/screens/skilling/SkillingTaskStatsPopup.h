#pragma once

#include "base/Random.h"
#include "ui/popups/BaseHardPopup.h"

struct TaskStatistics;

/// What the running task brings in an hour, and when it runs out of materials or leads to the next level.
class SkillingTaskStatsPopup : public BaseHardPopup
{
    SCREEN(SkillingTaskStatsPopup)
    WIDGET(titleText)
    WIDGET(taskImage)
    WIDGET(experience)
    WIDGET(items)
    WIDGET(gold)
    WIDGET(materials)
    WIDGET(runsOut)
    WIDGET(levelsUp)

public:
    /// Opens it for the running task. Without one it stays closed.
    static void Open();

private:
    void Setup();
    void ShowTask();
    void ShowStatistics(const TaskStatistics &statistics);

    Random random;
};
