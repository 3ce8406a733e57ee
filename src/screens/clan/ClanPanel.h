#pragma once

#include "screens/clan/GuildHouse.h"
#include "screens/clan/GuildMemberEntry.h"
#include "screens/clan/GuildSkill.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The first tab of the clan page: members, house, skill levels, and the actions that all members have.
class ClanPanel : public ViewModel
{
    VIEW_MODEL(ClanPanel)
    ROWS(GuildMemberEntry, members)
    CHILD(GuildHouse, house)
    CONTROL(TextField, invitedName)
    WIDGET(invite)
    WIDGET(credits) ///< the clan credits that the player has earned
    WIDGET(totalLevel)
    WIDGET(fightStatistics) ///< opens a popup with the boss fights and raids that the clan has completed
    WIDGET(bulletinBoard)
    WIDGET(claimLeadership)
    WIDGET(viewDeletion) ///< visible to the leader while the deletion of the clan is pending
    WIDGET(leave)
    ROWS(GuildSkill, skills)

public:
    explicit ClanPanel(ViewModel *parent);

protected:
    void OnHidden() override { awaitsStatistics = false; }

private:
    void SubscribeToFightStatistics();
    void ShowMembers();
    void ShowPlayerState();
    void ShowSkills();

    /// True after a click on `fightStatistics`, until the response arrives. Responses to the requests of
    /// other pages are ignored.
    bool awaitsStatistics = false;
};
