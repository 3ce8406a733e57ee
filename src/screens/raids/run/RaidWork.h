#pragma once

#include "data/raids/RaidActivities.h"
#include "ui/Rows.h"

struct RunningRaid;

/// Something to work on in a raid, and how many do.
class RaidPrepActivity : public Screen
{
    SCREEN(RaidPrepActivity)
    WIDGET(button) ///< says what it is
    WIDGET(hint)
    WIDGET(workers)
    WIDGET(progress) ///< of the player's cycle, while he works on it

public:
    explicit RaidPrepActivity(Screen *parent);

    void Setup(const RaidActivity &activity);
    void ShowWorkers(const RunningRaid &raid);
    void MoveBar(const RunningRaid &raid);

private:
    void OnButtonPress() const;
    bool IsOwnName(const RunningRaid &raid) const;

    RaidActivity activity;
};

/// All that the party can work on.
class RaidWork : public Screen
{
    SCREEN(RaidWork)
    ROWS(RaidPrepActivity, activities)

public:
    explicit RaidWork(Screen *parent);

private:
    void Refresh();
    void MoveBars();
};
