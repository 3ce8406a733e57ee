#pragma once

#include "screens/settings/ISettingsPopupTab.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The settings. Some tabs are only available in the game.
class SettingsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(SettingsPopup)
    ROWS(ISettingsPopupTab, panels) ///< all tabs, in the order of `SettingsTab`
    CHILD(GenericPanelManager, tabs)

public:
    SettingsPopup();

    /// Opens the tab that was selected last.
    void Setup();
    /// Opens the given tab. Opens the first tab instead if the given one is not available, or if the player
    /// has not entered the game yet.
    void Setup(SettingsTab startingTab);
    /// Returns `nullptr` if the tab is not available.
    ISettingsPopupTab *GetTab(SettingsTab tab) const;

    void ResetState() override;

private:
    void SetupTabs();

    std::vector<ISettingsPopupTab *> offered;
};
