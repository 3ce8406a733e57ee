#pragma once

#include "screens/clanevents/ClanPartyMembers.h"

/// The party that waits for the fight against a boss to start. Any of its members may start it.
class GuildBossPartyView : public Screen
{
    SCREEN(GuildBossPartyView)
    WIDGET(title)
    WIDGET(description)
    WIDGET(bossImage)
    WIDGET(weakness)
    WIDGET(rigour) ///< its levels, as on the next five
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    WIDGET(buyModifiers)
    WIDGET(inviteClan)
    WIDGET(startFight)
    WIDGET(leaveParty)
    CHILD(ClanPartyMembers, members)

public:
    explicit GuildBossPartyView(Screen *parent);

private:
    void Refresh();
};
