#pragma once

#include "screens/clan/GuildHouse.h"
#include "screens/clan/GuildMemberEntry.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The clan's first tab: its members, its house, and what every member can do.
class ClanPanel : public Screen
{
    SCREEN(ClanPanel)
    ROWS(GuildMemberEntry, members)
    CHILD(GuildHouse, house)
    CONTROL(TextField, invitedName)
    WIDGET(invite)
    WIDGET(credits) ///< that the player has earned
    WIDGET(stats)
    WIDGET(claimLeadership)
    WIDGET(leave)

public:
    explicit ClanPanel(Screen *above);

private:
    void ShowMembers();
    void ShowOwn();
};
