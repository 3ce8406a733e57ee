#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/inventory/ItemTile.h"
#include "screens/raids/run/CitadelSiege.h"
#include "screens/raids/run/RaidActivityList.h"
#include "screens/raids/run/RaidBattle.h"
#include "screens/raids/run/RaidMemberEntry.h"
#include "ui/navigation/ActivityView.h"

/// The running raid. Takes up the whole window, in place of the navigation and the pages.
class RaidScreen : public ActivityView
{
    VIEW_MODEL(RaidScreen)
    WIDGET(title) ///< The time left for the preparation, or the progress of the battle.
    WIDGET(party)
    WIDGET(showPhases)
    CHILD(ChatButton, chat)
    WIDGET(leave)
    ROWS(RaidMemberEntry, members)
    ROWS(ItemTile, vault)
    CHILD(RaidActivityList, activityList)
    CHILD(RaidEquipment, equipment) ///< The player's own equipment.
    CHILD(RaidBattle, battle)
    CHILD(CitadelSiege, citadel)

public:
    RaidScreen(ViewModel *parent, GameFrame &frame);

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    void OnEnd();
    void ShowPhase();
    void ShowTitle();
    void ShowPreparationTime(const RunningRaid &raid);
    void ShowTimes();
    void ShowMembers();
    void ShowVault();
    void ShowEquipment();

    Subscriptions subscriptions; ///< For events that are also handled while this view is hidden.
};
