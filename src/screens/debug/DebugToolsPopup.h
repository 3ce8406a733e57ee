#pragma once

#include "screens/debug/DebugAccountPanel.h"
#include "screens/debug/DebugItemsPanel.h"
#include "screens/debug/DebugLogsPanel.h"
#include "screens/debug/DebugQuestsPanel.h"
#include "screens/debug/DebugSkillsPanel.h"
#include "screens/debug/DebugUpgradesPanel.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

/// The developer tools: the log, and tools that change the account. Available everywhere except in
/// production. In the lobby, there is only the log.
class DebugToolsPopup : public BaseHardPopup
{
    VIEW_MODEL(DebugToolsPopup)
    CHILD(DebugLogsPanel, logs)
    CHILD(DebugItemsPanel, items)
    CHILD(DebugSkillsPanel, skills)
    CHILD(DebugUpgradesPanel, upgrades)
    CHILD(DebugAccountPanel, account)
    CHILD(DebugQuestsPanel, quests)
    CHILD(GenericPanelManager, tabs)

public:
    DebugToolsPopup();

protected:
    void OnShown() override;

private:
    void ShowTabs();
    Routine<> SetupPanels();

    bool hasPlayer = false;
};
