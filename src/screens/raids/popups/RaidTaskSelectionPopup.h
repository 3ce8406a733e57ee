#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/CostRow.h"

/// Something that can be made in a raid. It can always be pressed: the server knows best.
class RaidTaskSelectionEntry : public Screen
{
    SCREEN(RaidTaskSelectionEntry)
    WIDGET(button) ///< the product
    WIDGET(level)
    WIDGET(chosen)
    ROWS(CostRow, costs)

public:
    explicit RaidTaskSelectionEntry(Screen *parent);

    void Setup(TaskType activity, const JobTask &task);

private:
    void OnButtonPressed();

    TaskType activity = {};
    std::uint8_t taskId = 0;
};

/// What to work on, where there are several tasks.
class RaidTaskSelectionPopup : public BaseHardPopup
{
    SCREEN(RaidTaskSelectionPopup)
    WIDGET(title)
    WIDGET(milestones) ///< the levels at which there is more to gather
    ROWS(RaidTaskSelectionEntry, entries)

public:
    RaidTaskSelectionPopup();

    void Setup(TaskType activity);

private:
    void Refresh();
    void SetupMilestoneInfo(const std::vector<const JobTask *> &choices);

    TaskType activity = {};
};
