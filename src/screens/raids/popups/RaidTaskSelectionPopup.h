#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/CostRow.h"

/// A product that the player can make in a raid. The entry is always enabled, because the server checks the
/// level and the materials.
class RaidTaskSelectionEntry : public ViewModel
{
    VIEW_MODEL(RaidTaskSelectionEntry)
    WIDGET(button) ///< Selects the product. Shows its name and picture.
    WIDGET(level)
    WIDGET(chosen)
    ROWS(CostRow, costs)

public:
    explicit RaidTaskSelectionEntry(ViewModel *parent);

    void Setup(TaskType activity, const JobTask &task);

private:
    void OnButtonPressed();

    TaskType activity = {};
    std::uint8_t taskId = 0;
};

/// Lets the player choose between the tasks of a raid activity.
class RaidTaskSelectionPopup : public BaseHardPopup
{
    VIEW_MODEL(RaidTaskSelectionPopup)
    WIDGET(title)
    WIDGET(milestones) ///< Lists the levels that unlock more resources.
    ROWS(RaidTaskSelectionEntry, entries)

public:
    RaidTaskSelectionPopup();

    void Setup(TaskType activity);

private:
    void Refresh();
    void SetupMilestoneInfo(const std::vector<const JobTask *> &choices);

    TaskType activity = {};
};
