#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/inventory/ItemTile.h"
#include "screens/raids/run/CitadelSiege.h"
#include "screens/raids/run/RaidBattle.h"
#include "screens/raids/run/RaidMemberEntry.h"
#include "screens/raids/run/RaidWork.h"
#include "ui/navigation/ActivityView.h"

/// A raid while it runs, in place of the game's frame.
class RaidScreen : public ActivityView
{
    SCREEN(RaidScreen)
    WIDGET(title) ///< how long the preparation still takes, or how the battle stands
    WIDGET(party)
    WIDGET(nodes)
    CHILD(ChatButton, chat, ChannelId::raid)
    WIDGET(leave)
    ROWS(RaidMemberEntry, members)
    ROWS(ItemTile, vault)
    CHILD(RaidWork, work)
    CHILD(RaidEquipment, equipment) ///< the player's own
    CHILD(RaidBattle, battle)
    CHILD(CitadelSiege, citadel)

public:
    RaidScreen(Screen *parent, GameFrame &frame);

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

    Subscriptions raids; ///< also while it is out of sight
};
