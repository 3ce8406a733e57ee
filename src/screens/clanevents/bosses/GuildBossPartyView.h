#pragma once

#include "screens/clanevents/ClanPartyMembers.h"

/// A party that waits for a clan boss fight. Any member can start the fight.
class GuildBossPartyView : public ViewModel
{
    VIEW_MODEL(GuildBossPartyView)
    WIDGET(title)
    WIDGET(description)
    WIDGET(bossImage)
    WIDGET(weakness)
    /// The boss's levels, one widget for each skill.
    WIDGET(rigour)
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
    explicit GuildBossPartyView(ViewModel *parent);

private:
    void Refresh();
};
