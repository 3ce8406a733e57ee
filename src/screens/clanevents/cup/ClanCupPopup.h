#pragma once

#include "screens/clanevents/cup/ClanCupDropdown.h"
#include "screens/clanevents/cup/ClanCupPopupLocalStandings.h"
#include "screens/clanevents/cup/ClanCupPopupPastWinners.h"
#include "screens/clanevents/cup/ClanCupPopupTopClans.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The weekly clan cup: where the own clan stands, the best clans of each objective, and the winners of all
/// time. It opens on the tab where it was left.
class ClanCupPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(ClanCupPopup)
    CHILD(GenericPanelManager, panels)
    WIDGET(info)
    WIDGET(categoryNavigation) ///< the bar with the drop-downs
    ROWS(ClanCupDropdown, dropdowns)
    CHILD(ClanCupPopupLocalStandings, localStandingsPage)
    CHILD(ClanCupPopupTopClans, topClansPage)
    CHILD(ClanCupPopupPastWinners, pastWinnersPage)

public:
    ClanCupPopup();

    void Setup();
    void ResetState() override;

private:
    void OnClanChanged();
    void OnTabPressed(int tab);
    void OnYourStandingsButtonPressed();
    void OnDropdownCategorySelected(ObjectiveType type, const std::string &objective);
    void SetSelectedDropdownBasedOnCategory(ObjectiveType type, std::string_view objective);

    bool isOpening = false; ///< the player has not asked for a tab
    Subscriptions subscriptions;
};
