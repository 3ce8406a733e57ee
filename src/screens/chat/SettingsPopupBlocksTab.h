#pragma once

#include "screens/chat/BlockedPlayerEntry.h"
#include "screens/settings/ISettingsPopupTab.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// The settings tab with the blocked players, where the player can block others.
class SettingsPopupBlocksTab : public ISettingsPopupTab, public IResetPopupStateOnLogout
{
    VIEW_MODEL(SettingsPopupBlocksTab)
    CONTROL(TextField, username)
    WIDGET(block)
    WIDGET(nobody) ///< Shown instead of an empty list.
    ROWS(BlockedPlayerEntry, players)

public:
    explicit SettingsPopupBlocksTab(ViewModel *parent);

    void ResetState() override { players.Clear(); }

protected:
    void OnShown() override;

private:
    void Block();
    void Refresh();
};
