#pragma once

#include "base/DateTime.h"
#include "engine/RoutineSlot.h"
#include "screens/menu/HeaderButton.h"

/// Leads to the quests. It says how many can be claimed; a dot stands for those that are still to be done.
class QuestsHeaderButtonLogic : public HeaderButton
{
public:
    explicit QuestsHeaderButtonLogic(Screen *parent);

private:
    void OnQuestsReceived();
    void OnClaimedQuestReward();
    void SetNews(bool waits);
    void ShowBadge();
    Routine<> WatchDate();

    bool hasNews = false;
    Subscriptions subscriptions;
    RoutineSlot date;
};
