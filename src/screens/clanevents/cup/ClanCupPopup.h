#pragma once

#include "screens/clanevents/cup/ClanCupDropdown.h"
#include "screens/clanevents/cup/ClanCupPopupLocalStandings.h"
#include "screens/clanevents/cup/ClanCupPopupPastWinners.h"
#include "screens/clanevents/cup/ClanCupPopupTopClans.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The weekly clan cup: the standings of the player's clan, the best clans per objective, and the best clans
/// of all time. The popup reopens on the last selected tab.
class ClanCupPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(ClanCupPopup)
    CHILD(GenericPanelManager, panels)
    WIDGET(info)
    WIDGET(categoryNavigation) ///< contains the drop-down lists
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

    /// True while `Setup` selects a tab. Errors are only shown if the player has selected the tab.
    bool isOpening = false;
    Subscriptions subscriptions;
};
