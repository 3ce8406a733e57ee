#pragma once

#include "screens/settings/ISettingsPopupTab.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The settings. Some tabs are only available in the game.
class SettingsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(SettingsPopup)
    /// In the order of `SettingsTab`, without `Audio`, because the game has no sound.
    ROWS(ISettingsPopupTab, panels)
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
