#pragma once

#include "screens/clanevents/bosses/ClanBossEntryView.h"
#include "screens/clanevents/bosses/GuildBossPartyView.h"

/// The bosses tab of the clan page: one page per boss, or the party that the player has joined.
class ClanBossesView : public ViewModel
{
    VIEW_MODEL(ClanBossesView)
    ROWS(ClanBossEntryView, bosses)
    WIDGET(previousBoss)
    WIDGET(nextBoss)
    WIDGET(bossIndex)
    CHILD(GuildBossPartyView, party)

public:
    explicit ClanBossesView(ViewModel *parent);

private:
    /// Moves by this number of pages. The first page follows the last one.
    void ChangePage(int offset);
    void UpdateActiveBoss();

    size_t activeBossIndex = 0;
};
