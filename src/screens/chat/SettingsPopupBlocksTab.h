#pragma once

#include "screens/chat/BlockedPlayerEntry.h"
#include "screens/settings/ISettingsPopupTab.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Whom the player has blocked, and where he blocks others.
class SettingsPopupBlocksTab : public ISettingsPopupTab, public IResetPopupStateOnLogout
{
    SCREEN(SettingsPopupBlocksTab)
    CONTROL(TextField, username)
    WIDGET(block)
    WIDGET(nobody) ///< while the list is empty
    ROWS(BlockedPlayerEntry, players)

public:
    explicit SettingsPopupBlocksTab(Screen *parent);

    void ResetState() override { players.Clear(); }

protected:
    void OnShown() override;

private:
    void Block();
    void Refresh();
};
