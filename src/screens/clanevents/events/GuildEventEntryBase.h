#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

struct GuildEvent;

/// One of the clan's events: what it is, how often it may still run today, and the way into its party.
class GuildEventEntryBase : public Screen
{
    SCREEN(GuildEventEntryBase)
    WIDGET(title)
    WIDGET(description)
    WIDGET(participantBonus)
    WIDGET(dailyCompletions)
    WIDGET(completionsReset)
    WIDGET(cooldown)
    WIDGET(running)        ///< it runs now
    WIDGET(membersInLobby) ///< some wait for its start
    WIDGET(createParty)
    WIDGET(loot) ///< opens what the enemy may drop

public:
    GuildEventEntryBase(Screen *parent, ClanEventType type);

    const ClanEventType EventType;

private:
    const GuildEvent *FindState() const;
    void InitializeUI();
    void SetupStateFromServer();
    void ShowTimes();
};
