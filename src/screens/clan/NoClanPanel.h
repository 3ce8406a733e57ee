#pragma once

#include "screens/clan/ClanRecruitmentEntry.h"
#include "screens/clan/TopClanEntry.h"
#include "ui/Rows.h"
#include "ui/widgets/TextField.h"

/// The clan page for players without a clan: they can create a clan, accept invitations and search for a
/// clan.
class NoClanPanel : public ViewModel
{
    VIEW_MODEL(NoClanPanel)
    WIDGET(requiredTotalLevel) ///< the total level required to create a clan
    WIDGET(creationCost)
    CONTROL(TextField, clanName)
    WIDGET(create)
    WIDGET(invitations) ///< shows the number of invitations
    WIDGET(invitationIcon)
    CONTROL(TextField, searchedClan)
    WIDGET(findClan)
    WIDGET(recruitmentCentre)
    ROWS(TopClanEntry, topClans)
    ROWS(ClanRecruitmentEntry, recruitingClans)

public:
    explicit NoClanPanel(ViewModel *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
    Routine<> SetupRecruitingClans();
};
