#pragma once

#include "screens/clan/ClanRecruitmentEntry.h"
#include "screens/clan/TopClanEntry.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The clan page of a player who has no clan: he can found one, answer those who have invited him, and look
/// for one that takes members.
class NoClanPanel : public Screen
{
    SCREEN(NoClanPanel)
    WIDGET(totalLevel) ///< what a founder needs
    WIDGET(cost)
    CONTROL(TextField, clanName)
    WIDGET(create)
    WIDGET(invitations) ///< says how many there are
    WIDGET(bell)
    CONTROL(TextField, wantedClan)
    WIDGET(findClan)
    WIDGET(recruitmentCentre)
    ROWS(TopClanEntry, topClans)
    ROWS(ClanRecruitmentEntry, recruitingClans)

public:
    explicit NoClanPanel(Screen *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
    Routine<> SetupRecruitingClans();
};
