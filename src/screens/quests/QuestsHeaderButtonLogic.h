#pragma once

#include "base/DateTime.h"
#include "engine/RoutineSlot.h"
#include "screens/menu/HeaderButton.h"

/// Leads to the quests. Its dot is lit while there is something to do or to claim.
class QuestsHeaderButtonLogic : public HeaderButton
{
public:
    explicit QuestsHeaderButtonLogic(Screen *above);

private:
    void OnQuestsReceived();
    void OnClaimedQuestReward();
    Routine<> WatchDate();

    Subscriptions subscriptions;
    RoutineSlot date;
};
