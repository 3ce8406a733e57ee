#pragma once

#include "screens/clanevents/bosses/ClanBossEntryView.h"
#include "screens/clanevents/bosses/GuildBossPartyView.h"

/// The clan page's tab of bosses: a page for each of them, or the party that the player is in.
class ClanBossesView : public Screen
{
    SCREEN(ClanBossesView)
    ROWS(ClanBossEntryView, bosses)
    WIDGET(previousBoss)
    WIDGET(nextBoss)
    WIDGET(bossIndex)
    CHILD(GuildBossPartyView, party)

public:
    explicit ClanBossesView(Screen *parent);

private:
    /// So many pages on, or back; the last one is followed by the first.
    void Turn(int pages);
    void UpdateActiveBoss();

    size_t activeBossIndex = 0;
};
