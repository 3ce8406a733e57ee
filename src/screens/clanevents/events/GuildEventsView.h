#pragma once

#include "screens/clanevents/events/GuildEventEntryBase.h"
#include "screens/clanevents/events/GuildEventPartyView.h"

/// The events tab of the clan page: skilling events, combat events, or the party that the player has joined.
class GuildEventsView : public ViewModel
{
    VIEW_MODEL(GuildEventsView)
    WIDGET(skillingEvents)
    WIDGET(combatEvents)
    ROWS(GuildEventEntryBase, entries)
    CHILD(GuildEventPartyView, party)

public:
    explicit GuildEventsView(ViewModel *parent);

private:
    /// Shows the skilling or the combat events. If the player is in a party, leaves the party first, after a
    /// confirmation.
    void EnterView(bool combat);
    void Refresh();

    bool showsCombat = false;
};
