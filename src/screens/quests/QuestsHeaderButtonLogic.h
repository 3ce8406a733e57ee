#pragma once

#include "base/DateTime.h"
#include "engine/RoutineSlot.h"
#include "screens/menu/HeaderButton.h"

/// A header button that opens the quests. Shows the number of rewards to claim, or a dot if there are
/// unfinished quests.
class QuestsHeaderButtonLogic : public HeaderButton
{
public:
    explicit QuestsHeaderButtonLogic(ViewModel *parent);

private:
    void OnQuestsReceived();
    void OnClaimedQuestReward();
    void SetDotNeeded(bool isNeeded);
    void ShowBadge();
    Routine<> WatchDate();

    bool dotIsNeeded = false;
    Subscriptions subscriptions;
    RoutineSlot date;
};
