#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/inventory/ItemTile.h"
#include "screens/raids/run/CitadelSiege.h"
#include "screens/raids/run/RaidBattle.h"
#include "screens/raids/run/RaidMemberEntry.h"
#include "screens/raids/run/RaidWork.h"

/// A raid while it runs. It takes the whole window from the game's frame, and gives it back at the end.
class RaidScreen : public Screen
{
    SCREEN(RaidScreen)
    WIDGET(title) ///< how long the preparation still takes, or how the battle stands
    WIDGET(party)
    WIDGET(nodes)
    CHILD(ChatButton, chat)
    WIDGET(leave)
    ROWS(RaidMemberEntry, members)
    ROWS(ItemTile, vault)
    CHILD(RaidWork, work)
    CHILD(RaidEquipment, equipment) ///< the player's own
    CHILD(RaidBattle, battle)
    CHILD(CitadelSiege, citadel)

public:
    RaidScreen(Screen *above, Screen &frame);

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    void GiveBack();
    void ShowPhase();
    void ShowTitle();
    void ShowPreparationTime(const RunningRaid &raid);
    void ShowTimes();
    void ShowMembers();
    void ShowVault();
    void ShowEquipment();

    Screen &frame;
    Subscriptions raids; ///< also while it is out of sight
};
