#pragma once

#include "base/DateTime.h"
#include "engine/SingleRoutine.h"
#include "screens/menu/HeaderButton.h"

/// A header button that opens the quests. Shows a dot if there are unfinished quests or unclaimed rewards,
/// but only until the player claims the last reward of the daily or weekly quests.
class QuestsHeaderButtonLogic : public HeaderButton
{
public:
    explicit QuestsHeaderButtonLogic(ViewModel *parent);

private:
    void OnQuestsReceived();
    void OnClaimedQuestReward();
    Routine<> WatchDate();

    Subscriptions subscriptions;
    SingleRoutine date;
};
