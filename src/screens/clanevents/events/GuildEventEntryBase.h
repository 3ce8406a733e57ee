#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

struct GuildEvent;

/// A clan event with its description, the remaining completions of the day, and a button to join its party.
class GuildEventEntryBase : public ViewModel
{
    VIEW_MODEL(GuildEventEntryBase)
    WIDGET(title)
    WIDGET(description)
    WIDGET(participantBonus)
    WIDGET(dailyCompletions)
    WIDGET(completionsReset)
    WIDGET(cooldown)
    WIDGET(running)        ///< visible while the event is running
    WIDGET(membersInLobby) ///< visible while members wait for the start
    WIDGET(createParty)
    WIDGET(loot) ///< opens the loot table of the event's enemy

public:
    GuildEventEntryBase(ViewModel *parent, ClanEventType type);

    const ClanEventType EventType;

private:
    const GuildEvent *FindState() const;
    void InitializeUI();
    void SetupStateFromServer();
    void ShowTimes();
};
