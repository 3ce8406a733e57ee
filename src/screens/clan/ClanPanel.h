#pragma once

#include "screens/clan/GuildHouse.h"
#include "screens/clan/GuildMemberEntry.h"
#include "screens/clan/GuildSkill.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The clan's first tab: its members, its house and its levels, and what every member can do.
class ClanPanel : public Screen
{
    SCREEN(ClanPanel)
    ROWS(GuildMemberEntry, members)
    CHILD(GuildHouse, house)
    CONTROL(TextField, invitedName)
    WIDGET(invite)
    WIDGET(credits) ///< that the player has earned
    WIDGET(stats)
    WIDGET(fightStatistics) ///< opens the count of the clan's bosses and raids
    WIDGET(bulletinBoard)
    WIDGET(claimLeadership)
    WIDGET(viewDeletion) ///< while the player's deletion of the clan is under way
    WIDGET(leave)
    ROWS(GuildSkill, skills)

public:
    explicit ClanPanel(Screen *parent);

protected:
    void OnHidden() override { awaitsStatistics = false; }

private:
    void FollowFightStatistics();
    void ShowMembers();
    void ShowOwn();
    void ShowSkills();

    bool awaitsStatistics = false; ///< others ask for the same message
};
