#pragma once

#include "data/raids/RaidActivities.h"
#include "ui/Rows.h"

struct RunningRaid;

/// An activity that the party can work on in a raid, with the number of members who work on it.
class RaidPrepActivity : public ViewModel
{
    VIEW_MODEL(RaidPrepActivity)
    WIDGET(button) ///< Name and icon of the activity.
    WIDGET(hint)
    WIDGET(workers)
    WIDGET(progress) ///< Progress of the current cycle. Visible while the player works on this activity.

public:
    explicit RaidPrepActivity(ViewModel *parent);

    void Setup(const RaidActivity &activity);
    void ShowWorkers(const RunningRaid &raid);
    void MoveBar(const RunningRaid &raid);

private:
    void OnButtonPress() const;
    bool IsPlayersActivity(const RunningRaid &raid) const;

    RaidActivity activity;
};

/// All activities that the party can work on in the current phase.
class RaidActivityList : public ViewModel
{
    VIEW_MODEL(RaidActivityList)
    ROWS(RaidPrepActivity, activities)

public:
    explicit RaidActivityList(ViewModel *parent);

private:
    void Refresh();
    void MoveBars();
};
