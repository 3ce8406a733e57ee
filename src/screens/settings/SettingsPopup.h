#pragma once

#include "screens/settings/ISettingsPopupTab.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The settings window. It offers the tabs that can work now: some need a player who is in the game.
class SettingsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(SettingsPopup)
    /// In the order of `SettingsTab`. There is none for `Audio`, because the game has no sound.
    ROWS(ISettingsPopupTab, panels)
    CHILD(GenericPanelManager, tabs)

public:
    SettingsPopup();

    /// At the tab that was open last.
    void Setup();
    /// At the first tab when the wanted one is not offered, and always outside the game.
    void Setup(SettingsTab startingTab);
    /// Null when the tab is not offered.
    ISettingsPopupTab *GetTab(SettingsTab tab) const;

    void ResetState() override;

private:
    void SetupTabs();

    std::vector<ISettingsPopupTab *> offered;
};
