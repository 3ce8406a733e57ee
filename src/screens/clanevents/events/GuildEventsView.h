#pragma once

#include "screens/clanevents/events/GuildEventEntryBase.h"
#include "screens/clanevents/events/GuildEventPartyView.h"

/// The clan page's tab of events: those of skills or the fights, or the party that the player is in.
class GuildEventsView : public Screen
{
    SCREEN(GuildEventsView)
    WIDGET(skillingEvents)
    WIDGET(combatEvents)
    ROWS(GuildEventEntryBase, entries)
    CHILD(GuildEventPartyView, party)

public:
    explicit GuildEventsView(Screen *parent);

private:
    /// Out of the party, if the player wants to.
    void EnterView(bool combat);
    void Refresh();

    bool showsCombat = false;
};
